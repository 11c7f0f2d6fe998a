import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { platformApi, TWA_APPS_KEY, TWA_BUILD_KEY } from '#platform/platform.ts';

/** Follows a build of a store's app, or of a marketplace's, until it ends; without an id it reads nothing. */
export function useTwaBuild(buildId: string | null | undefined) {
  const queryClient = useQueryClient();
  const { data: build, isLoading } = useQuery({
    queryKey: [...TWA_BUILD_KEY, buildId],
    queryFn: () => platformApi.getTwaBuild(buildId!),
    enabled: Boolean(buildId),
    refetchInterval: ({ state }) => (['queued', 'running'].includes(state.data?.status ?? '') ? 2000 : false),
  });
  const hasEnded = build?.status === 'success' || build?.status === 'failed';
  useEffect(() => {
    if (hasEnded) void queryClient.invalidateQueries({ queryKey: TWA_APPS_KEY });
  }, [hasEnded, queryClient]);
  return { build, isLoading };
}
