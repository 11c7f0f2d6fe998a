import { useCallback, useSyncExternalStore } from 'react';

const WIDTHS = { md: '(min-width: 768px)', lg: '(min-width: 1024px)', xl: '(min-width: 1280px)' };

/** Asking the browser anew at every drawing would cost more than the answer is worth. */
const queries = new Map<string, MediaQueryList>();

function queryFor(width: keyof typeof WIDTHS): MediaQueryList {
  const query = queries.get(width) ?? matchMedia(WIDTHS[width]);
  queries.set(width, query);
  return query;
}

/** Whether the window has at least this width; undefined in a prerendered page, which can't know. */
export function useMinWidth(width: keyof typeof WIDTHS): boolean | undefined {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const query = queryFor(width);
      // Paper is narrower than the window: a list that changed its shape for it would be printed empty.
      const changed = () => matchMedia('print').matches || onChange();
      query.addEventListener('change', changed);
      return () => query.removeEventListener('change', changed);
    },
    [width],
  );
  return useSyncExternalStore<boolean | undefined>(
    subscribe,
    () => queryFor(width).matches,
    () => undefined,
  );
}
