import type { DeskPayout } from '#payments/desk/kalpayDesk.ts';
import { useKalpayOpsLastRecon, useKalpayOpsMerchants } from '#payments/desk/useKalpayOps.ts';
import { accountText } from '#payments/kalpay.ts';
import { SHARED_LIST_MS } from '#ui/lists/useDecisions.tsx';

/**
 * Why the money of a payout should stay for now. It is transferred by hand before anything is recorded: a
 * refusal of the backend would come too late.
 */
export function usePayoutHolds() {
  const often = { refetchInterval: SHARED_LIST_MS };
  const lastRun = useKalpayOpsLastRecon(often);
  const suspended = useKalpayOpsMerchants('dibekukan', often);
  const approved = useKalpayOpsMerchants('disetujui', often);
  const queries = [lastRun, suspended, approved];
  const unread = queries.filter(({ isError }) => isError);

  return {
    /** Nobody knows yet which money should stay. */
    isReading: queries.some(({ isPending }) => isPending),
    /** All payouts stop until the books agree again. */
    isStopped: lastRun.data?.ok === false,
    /** Reads anew what couldn't be read: it may say that money should stay. */
    retry: unread.length > 0 ? () => unread.forEach(({ refetch }) => void refetch()) : undefined,
    holdOf({ storeId, status, ...payout }: DeskPayout): string | undefined {
      if (status !== 'diajukan') return undefined;
      const isStore = (merchant: { storeId: string }) => merchant.storeId === storeId;
      if (suspended.data?.some(isStore)) return 'Toko dibekukan. Jangan transfer dulu.';
      const merchant = approved.data?.find(isStore);
      if (merchant?.pendingBank) return 'Toko minta ganti rekening. Putuskan itu dulu sebelum transfer.';
      if (merchant?.bankAccountNo && accountText(merchant) !== accountText(payout))
        return `Rekening toko sudah diganti ke ${accountText(merchant)}. Tolak, agar toko mengajukan lagi.`;
      return undefined;
    },
  };
}
