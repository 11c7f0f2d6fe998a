import { useQuery } from '@tanstack/react-query';
import { DROPVEX_STATUS_KEY, getDropvexStatus } from '#shipping/dropvex.ts';

/** The aggregator itself is asked: once for each screen that opens, not whenever its window comes back. */
export function useDropvexStatus() {
  return useQuery({
    queryKey: DROPVEX_STATUS_KEY,
    queryFn: getDropvexStatus,
    gcTime: 0,
    staleTime: Number.POSITIVE_INFINITY,
    retry: false,
  });
}
