import { useQuery } from '@tanstack/react-query';
import { GROWTH_KEY, OVERVIEW_KEY, platformApi } from '#platform/platform.ts';

export const usePlatformOverview = () => useQuery({ queryKey: OVERVIEW_KEY, queryFn: platformApi.overview });

/** Counted by the day, so five minutes more don't matter. */
export const usePlatformGrowth = () =>
  useQuery({ queryKey: GROWTH_KEY, queryFn: platformApi.growth, staleTime: 300_000 });
