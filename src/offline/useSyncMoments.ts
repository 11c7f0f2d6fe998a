import { useEffect } from 'react';

const EVERY_MS = 30_000;

/** Runs at the start, every 30 s, when the page becomes visible, and whenever `run` itself changes. */
export function useSyncMoments(run: () => unknown): void {
  useEffect(() => {
    const runWhenVisible = () => {
      if (document.visibilityState === 'visible') run();
    };
    run();
    const timer = setInterval(run, EVERY_MS);
    document.addEventListener('visibilitychange', runWhenVisible);
    return () => {
      clearInterval(timer);
      document.removeEventListener('visibilitychange', runWhenVisible);
    };
  }, [run]);
}
