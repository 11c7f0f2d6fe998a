import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { cacheGet } from '#offline/browserDb.ts';
import { readAndKeep } from '#offline/readList.ts';

const reading = new Map<string, Promise<unknown>>();

/** The device's copy, read once for all who ask meanwhile: thousands of products take their time. */
function readCopy<T>(copyKey: string): Promise<T | null> {
  const copy = reading.get(copyKey) ?? cacheGet(copyKey).finally(() => reading.delete(copyKey));
  reading.set(copyKey, copy);
  return copy as Promise<T | null>;
}

interface KeptQuery<T> {
  queryKey: QueryKey;
  /** The name of the device's copy. */
  copyKey: string;
  read: () => Promise<T>;
  staleTime: number;
  retry?: number;
}

/**
 * Reads what the cashier can't sell without. The device's last copy shows until the answer comes, and
 * stays when none does, or a refusal.
 */
export function useKeptQuery<T>({ queryKey, copyKey, read, staleTime, retry = 1 }: KeptQuery<T>) {
  const queryClient = useQueryClient();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the key is written out anew at every render
  useEffect(() => {
    if (queryClient.getQueryData(queryKey) !== undefined) return;
    void readCopy<T>(copyKey).then((copy) => {
      if (copy === null || queryClient.getQueryData(queryKey) !== undefined) return;
      queryClient.setQueryData(queryKey, copy, { updatedAt: 0 });
    });
  }, [queryClient, copyKey]);

  return useQuery({
    queryKey,
    queryFn: async () => {
      try {
        return await readAndKeep([copyKey], read);
      } catch (failure) {
        const copy = queryClient.getQueryData<T>(queryKey) ?? (await readCopy<T>(copyKey));
        if (copy === null) throw failure;
        return copy;
      }
    },
    staleTime,
    retry,
    // Comparing thousands of products with their last answer costs more than drawing them again.
    structuralSharing: false,
  });
}
