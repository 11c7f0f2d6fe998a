import { useLayoutEffect } from 'react';

let locks = 0;

/** Under how many overlays each part of the document lies. */
const covered = new Map<Element, number>();

function cover(part: Element, change: 1 | -1) {
  const layers = (covered.get(part) ?? 0) + change;
  if (layers > 0) covered.set(part, layers);
  else covered.delete(part);
  part.toggleAttribute('inert', layers > 0);
}

/**
 * Keeps the page behind still for as long as an overlay is open: it doesn't scroll, and no key or
 * reader gets there. The overlay itself comes into the document afterwards, through `Portal`.
 */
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
    const behind = [...document.body.children].filter((part) => !part.matches('script, [aria-live]'));
    let isCovered = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Covering the page has the browser style all of it anew, which is slow on phones: the overlay shows first.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => {
        isCovered = true;
        for (const part of behind) cover(part, 1);
      });
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
      if (isCovered) for (const part of behind) cover(part, -1);
      locks -= 1;
      if (locks === 0) style.paddingRight = style.overflow = '';
    };
  }, [locked]);
}
