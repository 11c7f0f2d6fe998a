import { useQuery } from '@tanstack/react-query';
import { type DeskPayout, KALPAY_DESK_KEY, kalpayOpsApi } from '#payments/desk/kalpayDesk.ts';
import { bankName } from '#payments/kalpay.ts';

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
  });
  const suspended = useQuery({
    queryKey: [...KALPAY_DESK_KEY, 'suspended'],
    queryFn: () => kalpayOpsApi.merchants('dibekukan'),
  });
  const approved = useQuery(approvedMerchants);

  return {
    /** All payouts stop until the books agree again. */
    isStopped: lastRun.data?.ok === false,
    holdOf({ storeId, status, bankAccountNo }: DeskPayout): string | undefined {
      if (status !== 'diajukan') return undefined;
      const isStore = (merchant: { storeId: string }) => merchant.storeId === storeId;
      if (suspended.data?.some(isStore)) return 'Toko dibekukan. Jangan transfer dulu.';
      const merchant = approved.data?.find(isStore);
      if (merchant?.pendingBank) return 'Toko minta ganti rekening. Putuskan itu dulu sebelum transfer.';
      if (merchant?.bankAccountNo && merchant.bankAccountNo !== bankAccountNo)
        return `Rekening toko sudah diganti ke ${bankName(merchant.bankCode)} ${merchant.bankAccountNo}. Tolak, agar toko mengajukan lagi.`;
      return undefined;
    },
  };
}
