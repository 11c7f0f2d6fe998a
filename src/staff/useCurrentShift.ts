import { useQuery } from '@tanstack/react-query';
import { cacheGet, cacheSet } from '#offline/browserDb.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { readAndKeep } from '#offline/readList.ts';
import { type Shift, shiftsApi } from '#staff/shifts.ts';

export const CURRENT_SHIFT_KEY = ['shifts', 'current'];

const SHIFT_COPY = 'shift-current';

/** Keeps a shift that was opened without a network, until the backend knows it. */
export function keepShift(shift: Shift): Promise<unknown> {
  return cacheSet(SHIFT_COPY, shift);
}

async function readShift(): Promise<Shift | null> {
  try {
    return (await readAndKeep([SHIFT_COPY], shiftsApi.current)) ?? null;
  } catch (failure) {
    if (isRefusal(failure)) {
      void cacheSet(SHIFT_COPY, null);
      throw failure;
    }
    const copy = await cacheGet<Shift>(SHIFT_COPY);
    if (!copy) throw failure;
    return copy;
  }
}

/** The cashier's shift; without a network, the one that this device last knew. */
export function useCurrentShift(): {
  currentShift: Shift | null;
  isShiftOpen: boolean;
  isLoading: boolean;
} {
  const query = useQuery({ queryKey: CURRENT_SHIFT_KEY, queryFn: readShift, retry: false });
  const currentShift = query.data ?? null;
  return {
    currentShift,
    isShiftOpen: !query.isError && currentShift !== null && !currentShift.closeTime,
    isLoading: query.isLoading,
  };
}
