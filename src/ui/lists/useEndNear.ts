import { type RefObject, useEffect, useRef } from 'react';
import { scrollParent } from '#ui/scrollParent.ts';
import { useStableCallback } from '#ui/useStableCallback.ts';

/** For an element below rows that can grow to `count` and beyond: tells when it comes near the window. */
export function useEndNear(
  onNear: () => void,
  { isWatching, count }: { isWatching: boolean; count: number },
): RefObject<HTMLDivElement | null> {
  const end = useRef<HTMLDivElement>(null);
  const near = useStableCallback(onNear);

  // A new count of rows watches anew: the end may still be in sight.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    if (!isWatching || !end.current) return;
    const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && near(), {
      root: scrollParent(end.current),
      rootMargin: '1200px 0px',
    });
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [isWatching, count]);

  return end;
}
