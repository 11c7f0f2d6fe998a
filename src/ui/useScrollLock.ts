import { useLayoutEffect } from 'react';

let locks = 0;

function apply(): void {
  const root = document.documentElement;
  // The room of a visible scroll bar is kept, or the page behind would jump sideways.
  const hasBar = window.innerWidth > root.clientWidth;
  if (locks > 0 && hasBar) root.style.scrollbarGutter = 'stable';
  if (locks === 0) root.style.scrollbarGutter = '';
  document.body.style.overflow = locks > 0 ? 'hidden' : '';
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
