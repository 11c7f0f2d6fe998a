import { type RefObject, useEffect, useRef, useState } from 'react';
import { scanCodes } from '#scanner/scanCodes.ts';
import {
  abilitiesOf,
  askCamera,
  focusCamera,
  openCamera,
  type ZoomRange,
  zoomRange,
} from '#scanner/scannerCamera.ts';
import { useStableCallback } from '#ui/useStableCallback.ts';

const LOG_LINES = 6;
const FOCUS_RING_MS = 700;
const clock = new Intl.DateTimeFormat('id-ID', { timeStyle: 'medium' });

type ScannerFailure = 'errInsecure' | 'errDenied' | 'errNoCamera' | 'errGeneric' | 'errTaken';

export interface ScannerOptions {
  onScan: (text: string) => void;
  initialZoom?: number;
  continuous?: boolean;
}

function failureOf(error: unknown): ScannerFailure {
  const name = error instanceof Error ? error.name : '';
  if (name === 'NotAllowedError' || name === 'SecurityError') return 'errDenied';
  return name === 'NotFoundError' || name === 'OverconstrainedError' ? 'errNoCamera' : 'errGeneric';
}

/** Runs the camera and reads codes from it for as long as the component shows. */
export function useBarcodeScanner(video: RefObject<HTMLVideoElement | null>, options: ScannerOptions) {
  const onScan = useStableCallback(options.onScan);
  const track = useRef<MediaStreamTrack>(undefined);
  const [isStarting, setStarting] = useState(true);
  const [failure, setFailure] = useState<ScannerFailure>();
  const [isBroken, setBroken] = useState(false);
  const [hasTorch, setHasTorch] = useState(false);
  const [isTorchOn, setTorchOn] = useState(false);
  const [zoom, setZoom] = useState<ZoomRange>();
  const [focus, setFocus] = useState<{ x: number; y: number }>();
  const [log, setLog] = useState<string[]>([]);

  async function zoomTo(factor: number): Promise<void> {
    if (await askCamera(track.current, { zoom: factor }))
      setZoom((range) => range && { ...range, current: factor });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: one opening keeps the options it began with
  useEffect(() => {
    const { initialZoom = 0, continuous = false } = options;
    const scan = new AbortController();
    const { signal } = scan;
    const write = (message: string) =>
      setLog((lines) => [...lines, `${clock.format(new Date())} ${message}`].slice(-LOG_LINES));

    function fail(kind: ScannerFailure) {
      if (signal.aborted) return;
      scan.abort();
      track.current = undefined;
      setStarting(false);
      setFailure(kind);
    }

    function deliver(text: string | undefined) {
      if (!text || signal.aborted) return;
      if (!continuous) scan.abort();
      onScan(text);
    }

    async function setUpZoom() {
      const range = zoomRange(track.current);
      setZoom(range);
      write(range ? `Zoom didukung ${range.min}-${range.max}` : 'Zoom tidak didukung device ini');
      if (range && initialZoom > range.current)
        await zoomTo(Math.min(range.max, Math.max(range.min, initialZoom)));
    }

    async function start(picture: HTMLVideoElement) {
      const stream = await openCamera(picture, signal);
      setStarting(false);
      write(`Kamera siap ${picture.videoWidth}x${picture.videoHeight}`);
      track.current = stream.getVideoTracks()[0];
      track.current?.addEventListener('ended', () => fail('errTaken'));
      setHasTorch(abilitiesOf(track.current).torch === true);
      await setUpZoom();
      if (signal.aborted) return;
      void scanCodes({ video: picture, signal, onText: deliver, onBroken: setBroken, log: write });
    }

    if (!window.isSecureContext) fail('errInsecure');
    else start(video.current!).catch((error) => fail(failureOf(error)));
    return () => scan.abort();
  }, []);

  return {
    isStarting,
    failure,
    isBroken,
    hasTorch,
    isTorchOn,
    zoom,
    focus,
    log,
    zoomTo,
    async toggleTorch() {
      if (await askCamera(track.current, { torch: !isTorchOn })) setTorchOn(!isTorchOn);
    },
    /** `x` and `y` from 0 to 1. */
    async focusAt(x: number, y: number) {
      if (isStarting || !(await focusCamera(track.current, x, y))) return;
      const point = { x, y };
      setFocus(point);
      setTimeout(() => setFocus((shown) => (shown === point ? undefined : shown)), FOCUS_RING_MS);
    },
  };
}
