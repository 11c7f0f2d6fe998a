import { useQuery } from '@tanstack/react-query';
import { type DeskPayout, KALPAY_DESK_KEY, kalpayOpsApi } from '#payments/desk/kalpayDesk.ts';
import { accountText } from '#payments/kalpay.ts';
import { SHARED_LIST_MS } from '#ui/lists/useDecisions.tsx';

/** Approved merchants, some of whom want another account. */
export const approvedMerchants = {
  queryKey: [...KALPAY_DESK_KEY, 'approved'],
  queryFn: () => kalpayOpsApi.merchants('disetujui'),
};

/**
 * Why the money of a payout should stay for now. It is transferred by hand before anything is recorded: a
 * refusal of the backend would come too late.
 */
export function usePayoutHolds() {
  const lastRun = useQuery({
    queryKey: [...KALPAY_DESK_KEY, 'last-recon'],
    queryFn: kalpayOpsApi.lastRecon,
    refetchInterval: SHARED_LIST_MS,
  });
  const suspended = useQuery({
    queryKey: [...KALPAY_DESK_KEY, 'suspended'],
    queryFn: () => kalpayOpsApi.merchants('dibekukan'),
    refetchInterval: SHARED_LIST_MS,
  });
  const approved = useQuery({ ...approvedMerchants, refetchInterval: SHARED_LIST_MS });
  const unread = [lastRun, suspended, approved].filter(({ isError }) => isError);

  return {
    /** All payouts stop until the books agree again. */
    isStopped: lastRun.data?.ok === false,
    /** Reads anew what couldn't be read: until then nobody knows which money should stay. */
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
