const WORK_MS = 40;

export type OnProgress = (fraction: number) => void;

/**
 * Keeps long work from freezing the screen: await the returned function between pieces of work. Once they
 * have taken a while it reports the progress (0 to 1) and lets the screen draw and answer taps.
 */
export function createPacer(onProgress?: OnProgress): (fraction: number) => Promise<void> {
  let resumedAt = performance.now();
  return async (fraction) => {
    if (performance.now() - resumedAt < WORK_MS) return;
    onProgress?.(Math.min(fraction, 1));
    await nextTask();
    resumedAt = performance.now();
  };
}

/** A message, because timers are slowed to one a second in tabs in the background. */
function nextTask(): Promise<void> {
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });
}
