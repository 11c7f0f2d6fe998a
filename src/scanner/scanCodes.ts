import { type BarcodeDecoder, startDecoder } from '#scanner/barcodeDecoder.ts';

/** The browser's own detector, which not every browser has. */
interface BuiltInDetector {
  detect: (video: HTMLVideoElement) => Promise<{ rawValue: string }[]>;
}

interface BuiltInDetectorClass {
  new (options: { formats: string[] }): BuiltInDetector;
  getSupportedFormats: () => Promise<string[]>;
}

declare global {
  interface Window {
    BarcodeDetector?: BuiltInDetectorClass;
  }
}

const DETECTOR_PAUSE_MS = 120;
const DECODER_PAUSE_MS = 100;
const RESTART_PAUSE_MS = 300;
/** After so many failures in a row the reader counts as broken. */
const MOST_FAILURES = 3;

const DETECTOR = 'pembaca perangkat';
const DECODER = 'pembaca aplikasi';

interface CodeScan {
  video: HTMLVideoElement;
  /** Ends the scan. */
  signal: AbortSignal;
  /** Called after each look, with the code that it found. */
  onText: (text: string | undefined) => void;
  /** Whether the scan has stopped working, or works again. */
  onBroken: (isBroken: boolean) => void;
  log: (message: string) => void;
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

async function builtInDetector(log: CodeScan['log']): Promise<BuiltInDetector | undefined> {
  try {
    const formats = (await window.BarcodeDetector?.getSupportedFormats()) ?? [];
    if (!formats.length) return undefined;
    const detector = new window.BarcodeDetector!({ formats });
    log(`Mesin: ${DETECTOR} (${formats.length} format)`);
    return detector;
  } catch {
    return undefined;
  }
}

/** Reads until the scan ends; returns early when the detector turns out not to work. */
async function scanWithDetector(detector: BuiltInDetector, { video, signal, onText, log }: CodeScan) {
  let failures = 0;
  while (!signal.aborted) {
    let codes: { rawValue: string }[] = [];
    try {
      codes = await detector.detect(video);
      failures = 0;
    } catch (error) {
      failures += 1;
      if (failures === MOST_FAILURES) {
        log(`${DETECTOR} gagal (${messageOf(error)}) — pindah ${DECODER}`);
        return;
      }
    }
    onText(codes.find((code) => code.rawValue)?.rawValue);
    await pause(DETECTOR_PAUSE_MS);
  }
}

async function scanWithDecoder({ video, signal, onText, onBroken, log }: CodeScan) {
  let decoder: BarcodeDecoder | undefined;
  signal.addEventListener('abort', () => decoder?.stop());
  let failures = 0;
  while (!signal.aborted) {
    let text: string | undefined;
    try {
      decoder ??= startDecoder();
      text = await decoder.read(video);
    } catch (error) {
      if (signal.aborted) return;
      log(`Loop mati: ${messageOf(error)} — restart`);
      decoder?.stop();
      decoder = undefined;
      failures += 1;
      if (failures === MOST_FAILURES) onBroken(true);
      // An error that lasts must not keep the phone busy.
      await pause(RESTART_PAUSE_MS);
      continue;
    }
    if (failures >= MOST_FAILURES) onBroken(false);
    failures = 0;
    onText(text);
    await pause(DECODER_PAUSE_MS);
  }
}

/** Reads codes from a running video, with the browser's detector where it has one that works. */
export async function scanCodes(scan: CodeScan): Promise<void> {
  const detector = await builtInDetector(scan.log);
  if (scan.signal.aborted) return;
  if (detector) await scanWithDetector(detector, scan);
  else scan.log(`Mesin: ${DECODER} (${DETECTOR} tak tersedia)`);
  await scanWithDecoder(scan);
}
