import { useEffect, useRef } from 'react';

const PAUSE_MS = 60_000;

const SIGNS = ['pointerdown', 'pointermove', 'keydown', 'visibilitychange'];

/**
 * Runs when somebody comes back to this device: the page is shown again, or touched after a pause. A laptop
 * shows the same page for hours while others work in the shop.
 */
export function useReturnToApp(run: () => void): void {
  const seenAt = useRef(0);
  useEffect(() => {
    seenAt.current ||= performance.timeOrigin;
    const see = () => {
      if (document.visibilityState !== 'visible') return;
      const pause = Date.now() - seenAt.current;
      seenAt.current = Date.now();
      if (pause > PAUSE_MS) run();
    };
    for (const sign of SIGNS) addEventListener(sign, see, { capture: true, passive: true });
    return () => {
      for (const sign of SIGNS) removeEventListener(sign, see, { capture: true });
    };
  }, [run]);
}
