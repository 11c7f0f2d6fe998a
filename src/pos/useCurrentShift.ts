import { useQuery } from '@tanstack/react-query';
import { cacheGet, cacheSet } from '#offline/browserDb.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { readAndKeep } from '#offline/readList.ts';
import { type PosShift, posApi } from '#pos/posApi.ts';

/** Also written when a shift is opened without a network. */
const SHIFT_COPY = 'shift-current';

async function readShift(): Promise<PosShift | null> {
  try {
    return (await readAndKeep([SHIFT_COPY], posApi.getCurrentShift)) ?? null;
  } catch (failure) {
    if (isRefusal(failure)) {
      void cacheSet(SHIFT_COPY, null);
      throw failure;
    }
    const copy = await cacheGet<PosShift>(SHIFT_COPY);
    if (!copy) throw failure;
    return copy;
  }
}

/** The cashier's shift; without a network, the one that this device last knew. */
export function useCurrentShift(): { currentShift: PosShift | null; isShiftOpen: boolean } {
  const { data, isError } = useQuery({ queryKey: ['shifts', 'current'], queryFn: readShift, retry: false });
  const currentShift = data ?? null;
  return { currentShift, isShiftOpen: !isError && currentShift !== null && !currentShift.closeTime };
}
