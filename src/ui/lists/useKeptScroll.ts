import { type RefObject, useLayoutEffect } from 'react';
import { useComesBack } from '#ui/forms/comingBack.ts';

/** How far each box was scrolled. */
const places = new Map<string, number>();

const BY_HAND = ['wheel', 'touchstart', 'pointerdown', 'keydown'];

/** A box begins at its top, or where it was left when the user comes back to its page. */
export function useKeptScroll(box: RefObject<HTMLElement | null>, name: string): void {
  const comesBack = useComesBack();

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another page moves the box
  useLayoutEffect(() => {
    const element = box.current!;
    const place = comesBack ? (places.get(name) ?? 0) : 0;
    element.scrollTop = place;

    // The rows may still be on their way.
    const growth = new ResizeObserver(() => {
      element.scrollTop = place;
      if (element.scrollTop >= place - 1) growth.disconnect();
    });
    if (element.scrollTop < place - 1) for (const part of element.children) growth.observe(part);
    const leave = () => growth.disconnect();
    const note = () => places.set(name, element.scrollTop);
    for (const kind of BY_HAND) element.addEventListener(kind, leave, { passive: true });
    element.addEventListener('scroll', note, { passive: true });
    return () => {
      leave();
      for (const kind of BY_HAND) element.removeEventListener(kind, leave);
      element.removeEventListener('scroll', note);
    };
  }, [name]);
}
