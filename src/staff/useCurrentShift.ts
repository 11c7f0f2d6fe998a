import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { cacheGet, cacheSet } from '#offline/browserDb.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { readList } from '#offline/readList.ts';
import { SHIFTS_KEY, type Shift, shiftsApi } from '#staff/shifts.ts';

export const CURRENT_SHIFT_KEY = [...SHIFTS_KEY, 'current'];

const SHIFT_COPY = 'shift-current';

/** Keeps a shift that was opened without a network, until the backend knows it. */
export function keepShift(shift: Shift): Promise<unknown> {
  return cacheSet(SHIFT_COPY, shift);
}

async function readShift(): Promise<Shift | null> {
  try {
    return (await readList(SHIFT_COPY, {}, shiftsApi.current)) ?? null;
  } catch (failure) {
    if (isRefusal(failure)) void cacheSet(SHIFT_COPY, null);
    throw failure;
  }
}

/** The cashier's shift; until an answer comes, the one that this device last knew. */
export function useCurrentShift(): {
  currentShift: Shift | null;
  isShiftOpen: boolean;
  isLoading: boolean;
} {
  const queryClient = useQueryClient();
  const query = useQuery({ queryKey: CURRENT_SHIFT_KEY, queryFn: readShift, retry: false });
  // On a dead connection the answer may take minutes, and nobody could pay meanwhile.
  useEffect(() => {
    void cacheGet<Shift>(SHIFT_COPY).then((copy) => {
      if (copy && queryClient.getQueryData(CURRENT_SHIFT_KEY) === undefined)
        queryClient.setQueryData(CURRENT_SHIFT_KEY, copy, { updatedAt: 0 });
    });
  }, [queryClient]);
  const currentShift = query.data ?? null;
  return {
    currentShift,
    isShiftOpen: !query.isError && currentShift !== null && !currentShift.closeTime,
    isLoading: query.isLoading,
  };
}
