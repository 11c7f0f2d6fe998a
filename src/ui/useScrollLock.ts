import { useLayoutEffect } from 'react';

let locks = 0;

function apply(): void {
  const { style } = document.body;
  // The page keeps the width that its scroll bar leaves it, or it would jump sideways.
  const bar = window.innerWidth - document.documentElement.clientWidth;
  if (locks === 0) style.paddingRight = '';
  else if (bar > 0) style.paddingRight = `${bar}px`;
  style.overflow = locks > 0 ? 'hidden' : '';
}

/** Keeps the page behind from scrolling for as long as any overlay is open. */
export function useScrollLock(locked: boolean): void {
  useLayoutEffect(() => {
    const own = locked ? 1 : 0;
    locks += own;
    apply();
    return () => {
      locks -= own;
      apply();
    };
  }, [locked]);
}
