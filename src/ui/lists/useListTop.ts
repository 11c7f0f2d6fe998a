import { type RefObject, useEffect, useRef } from 'react';
import type { PagedListState } from '#ui/lists/usePagedList.ts';

/** For an element at the list's beginning: another page, search, filter or sort brings it back in sight. */
export function useListTop(
  list: Pick<PagedListState<unknown>, 'page' | 'search' | 'filters' | 'sort'>,
): RefObject<HTMLDivElement | null> {
  const top = useRef<HTMLDivElement>(null);
  const { page, search, filters, sort } = list;
  const shown = useRef({ page, search, filters, sort });

  useEffect(() => {
    const before = shown.current;
    shown.current = { page, search, filters, sort };
    const same =
      before.page === page && before.search === search && before.filters === filters && before.sort === sort;
    if (same) return;
    // With the next frame: asked for at once, the page would be laid out twice for each letter of a search.
    const frame = requestAnimationFrame(() => top.current?.scrollIntoView({ block: 'nearest' }));
    return () => cancelAnimationFrame(frame);
  }, [page, search, filters, sort]);

  return top;
}
