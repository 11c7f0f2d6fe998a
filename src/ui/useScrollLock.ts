import { useLayoutEffect } from 'react';

let locks = 0;

/** Keeps the page behind from scrolling for as long as any overlay is open. */
export function useScrollLock(locked: boolean): void {
  useLayoutEffect(() => {
    // Most overlays of a page are closed: they must not cost it a measurement each.
    if (!locked) return;
    const { style } = document.body;
    if (locks === 0) {
      // The page keeps the width that its scroll bar leaves it, or it would jump sideways.
      const bar = window.innerWidth - document.documentElement.clientWidth;
      if (bar > 0) style.paddingRight = `${bar}px`;
      style.overflow = 'hidden';
    }
    locks += 1;
    return () => {
      locks -= 1;
      if (locks === 0) style.paddingRight = style.overflow = '';
    };
  }, [locked]);
}
