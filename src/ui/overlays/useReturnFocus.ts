import { type RefObject, useLayoutEffect } from 'react';

/** When an overlay closes, the focus goes back to where it was, unless something else has taken it. */
export function useReturnFocus(open: boolean, overlay: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    if (!open) return;
    const before = document.activeElement;
    return () => {
      const now = document.activeElement;
      const lost = !now || now === document.body || overlay.current?.contains(now);
      if (lost && before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, [open, overlay]);
}
