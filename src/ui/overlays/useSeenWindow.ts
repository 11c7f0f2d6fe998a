import { type RefObject, useLayoutEffect } from 'react';

/**
 * Keeps a layer that fills the window to the part that can be seen. Safari's keyboard lies over the page
 * instead of making it smaller, and with it over the buttons at a dialog's foot.
 */
export function useSeenWindow(layer: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const seen = window.visualViewport;
    if (!seen) return;
    function place() {
      const { style } = layer.current!;
      const { height, offsetTop, scale } = seen!;
      const below = window.innerHeight - offsetTop - height;
      // Somebody who has zoomed in sees a part as well, and moves it over the whole.
      const isCovered = scale < 1.01 && window.innerHeight - height > 1;
      style.top = isCovered ? `${offsetTop}px` : '';
      style.bottom = isCovered ? `${below}px` : '';
    }
    place();
    seen.addEventListener('resize', place);
    seen.addEventListener('scroll', place);
    window.addEventListener('resize', place);
    return () => {
      seen.removeEventListener('resize', place);
      seen.removeEventListener('scroll', place);
      window.removeEventListener('resize', place);
    };
  }, [layer]);
}
