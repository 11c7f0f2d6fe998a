import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { cacheGet } from '#offline/browserDb.ts';
import { isRefusal } from '#offline/failures.ts';
import { renewCopy } from '#offline/readList.ts';

interface KeptQuery<T> {
  queryKey: QueryKey;
  /** The name of the device's copy. */
  copyKey: string;
  read: () => Promise<T>;
  staleTime: number;
  retry?: number;
  /** Also while nothing asks for it. */
  readEvery?: number;
}

/**
 * Reads what a sale can't wait for. The device's last copy shows until the answer comes, and
 * stays when none does, or a refusal.
 */
export function useKeptQuery<T>({ queryKey, copyKey, read, staleTime, retry = 1, readEvery }: KeptQuery<T>) {
  const queryClient = useQueryClient();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the key is written out anew at every render
  useEffect(() => {
    if (queryClient.getQueryData(queryKey) !== undefined) return;
    void cacheGet<T>(copyKey).then((copy) => {
      if (copy === null || queryClient.getQueryData(queryKey) !== undefined) return;
      queryClient.setQueryData(queryKey, copy, { updatedAt: 0 });
    });
  }, [queryClient, copyKey]);

  return useQuery({
    queryKey,
    queryFn: async () => {
      try {
        return await renewCopy(copyKey, read);
      } catch (failure) {
        const copy = isRefusal(failure) ? null : await cacheGet<T>(copyKey);
        if (copy === null) throw failure;
        return copy;
      }
    },
    staleTime,
    retry,
    refetchInterval: readEvery,
    // Comparing thousands of products with their last answer costs more than drawing them again.
    structuralSharing: false,
  });
}
