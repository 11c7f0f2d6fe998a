/** What a camera offers beyond the picture; the DOM's own types don't know it yet. */
interface CameraAbilities {
  torch?: boolean;
  zoom?: { min: number; max: number };
  focusMode?: string[];
  pointsOfInterest?: unknown;
}

interface CameraWish {
  torch?: boolean;
  zoom?: number;
  focusMode?: string;
  pointsOfInterest?: { x: number; y: number }[];
}

const FIRST_FRAME_WITHIN_MS = 2500;
const ZOOM_PRESETS = [1, 2, 4, 6];

function stopCamera(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}

async function showsPicture(video: HTMLVideoElement): Promise<boolean> {
  if (video.videoWidth === 0) {
    await new Promise((resolve) => {
      video.addEventListener('loadeddata', resolve, { once: true });
      setTimeout(resolve, FIRST_FRAME_WITHIN_MS);
    });
  }
  return video.videoWidth > 0;
}

/**
 * Shows the rear camera in `video` until `signal` ends it. Some phones give no picture the first time,
 * so the camera is asked for once more.
 */
export async function openCamera(video: HTMLVideoElement, signal: AbortSignal): Promise<MediaStream> {
  for (let attempt = 1; ; attempt++) {
    const stream = await navigator.mediaDevices.getUserMedia({
      audio: false,
      video: {
        facingMode: 'environment',
        width: { ideal: 1920 },
        advanced: [{ focusMode: 'continuous' } as MediaTrackConstraintSet],
      },
    });
    signal.addEventListener('abort', () => stopCamera(stream));
    if (signal.aborted) stopCamera(stream);
    signal.throwIfAborted();
    video.srcObject = stream;
    await video.play();
    const isReady = await showsPicture(video);
    signal.throwIfAborted();
    if (isReady || attempt === 2) return stream;
    stopCamera(stream);
  }
}

export function abilitiesOf(track: MediaStreamTrack | undefined): CameraAbilities {
  return (track?.getCapabilities?.() as CameraAbilities | undefined) ?? {};
}

/** Asks the camera for something; false when it refuses. */
export async function askCamera(track: MediaStreamTrack | undefined, wish: CameraWish): Promise<boolean> {
  try {
    await track?.applyConstraints({ advanced: [wish as MediaTrackConstraintSet] });
    return track !== undefined;
  } catch {
    return false;
  }
}

/** Sharpens the picture at a point given in fractions of its width and height; false when that can't be. */
export async function focusCamera(track: MediaStreamTrack | undefined, x: number, y: number) {
  const { focusMode = [], pointsOfInterest } = abilitiesOf(track);
  const mode = ['single-shot', 'manual'].find((one) => focusMode.includes(one));
  if (!mode && !pointsOfInterest) return false;
  return askCamera(track, {
    ...(pointsOfInterest ? { pointsOfInterest: [{ x, y }] } : {}),
    ...(mode && { focusMode: mode }),
  });
}

export interface ZoomRange {
  min: number;
  max: number;
  current: number;
}

/** How far the camera zooms, and how far it should at the start. */
export function zoomRange(track: MediaStreamTrack | undefined): ZoomRange | undefined {
  const { zoom } = abilitiesOf(track);
  if (!zoom || !(zoom.max > zoom.min)) return undefined;
  const { zoom: current = zoom.min } = track!.getSettings() as { zoom?: number };
  return { min: zoom.min, max: zoom.max, current };
}

/** The zoom buttons with their labels; the one nearest to the current zoom is chosen. */
export function zoomSteps({ min, max, current }: ZoomRange) {
  const fitting = ZOOM_PRESETS.filter((preset) => preset >= min && preset <= max);
  const steps = fitting.length ? fitting : [max];
  const chosen = steps.reduce((best, step) =>
    Math.abs(step - current) < Math.abs(best - current) ? step : best,
  );
  return steps.map((zoom) => ({
    zoom,
    label: `${Number.isInteger(zoom) ? zoom : zoom.toFixed(1)}x`,
    isChosen: zoom === chosen,
  }));
}
