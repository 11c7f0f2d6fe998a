import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { isRefusal } from '#offline/failures.ts';
import { type AppBuild, isUnderWay } from '#platform/apps/apps.ts';
import {
  CAPACITOR_BUILD_KEY,
  CAPACITOR_INFO_KEY,
  platformApi,
  TWA_APPS_KEY,
  TWA_BUILD_KEY,
  WHITE_LABEL_APPS_KEY,
} from '#platform/platform.ts';

export interface FollowedBuild {
  /** As it was last read. */
  build: AppBuild | undefined;
  /** It hasn't ended, as far as is known. */
  isBusy: boolean;
  /** Why nothing more is heard of it. */
  failure: string | undefined;
}

const READ_EVERY_MS = 2000;

interface Following {
  /** As its start or a list has given it. */
  known: AppBuild | undefined;
  key: QueryKey;
  read: (id: string) => Promise<AppBuild>;
  /** The lists that show the newest build of each app. */
  lists: QueryKey[];
}

function useAppBuild({ known, key, read, lists }: Following): FollowedBuild {
  const queryClient = useQueryClient();
  const id = known?.id;
  const { data: build, error } = useQuery({
    queryKey: [...key, id],
    queryFn: () => read(id!),
    enabled: id !== undefined,
    initialData: known,
    initialDataUpdatedAt: 0,
    // A read that got no answer, or a breakdown of the backend, says nothing of the build.
    refetchInterval: ({ state: { data, error } }) =>
      data && isUnderWay(data) && !isRefusal(error) && READ_EVERY_MS,
  });
  const failure = error && isRefusal(error) ? error.message : undefined;
  const hasEnded = build !== undefined && !isUnderWay(build);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each build that ends
  useEffect(() => {
    if (hasEnded) for (const queryKey of lists) void queryClient.invalidateQueries({ queryKey });
  }, [hasEnded, id]);
  return { build, isBusy: build !== undefined && !hasEnded && !failure, failure };
}

/** Follows a build of a store's app, or of a marketplace's, until it ends. */
export const useTwaBuild = (known: AppBuild | undefined) =>
  useAppBuild({ known, key: TWA_BUILD_KEY, read: platformApi.getTwaBuild, lists: [TWA_APPS_KEY] });

/** The same for the platform's own cashier app and those of its brands. */
export const useCapacitorBuild = (known: AppBuild | undefined) =>
  useAppBuild({
    known,
    key: CAPACITOR_BUILD_KEY,
    read: platformApi.getCapacitorBuild,
    lists: [CAPACITOR_INFO_KEY, WHITE_LABEL_APPS_KEY],
  });
