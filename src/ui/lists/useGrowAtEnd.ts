import { type RefObject, useEffect, useRef } from 'react';
import { useIsGrowing } from '#ui/lists/useIsGrowing.ts';
import type { PagedListState } from '#ui/lists/usePagedList.ts';
import { scrollParent } from '#ui/scrollParent.ts';

/** For an element below a growing list: the list grows when that comes near. */
export function useGrowAtEnd(
  list: Pick<
    PagedListState<unknown>,
    'rows' | 'hasMore' | 'isChanging' | 'growingKey' | 'error' | 'showMore'
  >,
  enabled = true,
): RefObject<HTMLDivElement | null> {
  const { rows, hasMore, isChanging, error } = list;
  const isGrowing = useIsGrowing(list);
  const end = useRef<HTMLDivElement>(null);
  const grow = useRef(list.showMore);
  useEffect(() => {
    grow.current = list.showMore;
  });

  const watching = enabled && hasMore && !isChanging && !isGrowing && !error;
  // A new count of rows watches anew: the end may still be in sight.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    if (!watching || !end.current) return;
    const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && grow.current(), {
      root: scrollParent(end.current),
      rootMargin: '1200px 0px',
    });
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [watching, rows.length]);

  return end;
}
