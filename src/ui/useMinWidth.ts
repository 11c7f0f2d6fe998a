import { useCallback, useSyncExternalStore } from 'react';

const WIDTHS = { md: '(min-width: 768px)', xl: '(min-width: 1280px)' };

/** Whether the window has at least this width; undefined in a prerendered page, which can't know. */
export function useMinWidth(width: keyof typeof WIDTHS): boolean | undefined {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const query = matchMedia(WIDTHS[width]);
      query.addEventListener('change', onChange);
      return () => query.removeEventListener('change', onChange);
    },
    [width],
  );
  return useSyncExternalStore<boolean | undefined>(
    subscribe,
    () => matchMedia(WIDTHS[width]).matches,
    () => undefined,
  );
}
