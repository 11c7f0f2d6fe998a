import { useQueryClient } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';
import { ApiError } from '#core/api.ts';
import { formatRupiah, formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { LEVELS_KEY } from '#customers/customerLevels.ts';
import { CUSTOMERS_KEY } from '#customers/customers.ts';
import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { HELD_BILLS_KEY, type HeldBill } from '#pos/cart/heldBills.ts';
import { billInCart } from '#pos/cart/saleRef.ts';
import type { SalePayment } from '#pos/payment/payment.ts';
import type { RecordedSale } from '#pos/payment/recordSale.ts';
import { POS_KEYS, type PosProduct } from '#pos/posApi.ts';
import { lowerStock } from '#pos/products/cachedStock.ts';
import { renewGoods } from '#pos/products/renewGoods.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

/** Loaded before it is needed: the first page of the cashier can do without it. */
export const loadRecordSale = () => import('#pos/payment/recordSale.ts');

const TEXTS = {
  id: {
    toastGagalMemproses: 'Gagal memproses pembayaran',
    toastGagalMencatatHutang: 'Gagal mencatat hutang',
    toastTersimpanOffline: 'Tersimpan offline. Akan ter-sync saat online',
    ppobButuhInternet:
      'PPOB butuh koneksi internet. Transaksi belum tercatat, sambungkan internet lalu bayar lagi.',
    ppobGagalToast: 'PPOB gagal: {reason}. Kembalikan {n} ke pelanggan (sudah dicatat).',
  },
  en: {
    toastGagalMemproses: 'Failed to process payment',
    toastGagalMencatatHutang: 'Failed to record debt',
    toastTersimpanOffline: 'Saved offline. Will sync when online',
    ppobButuhInternet:
      "PPOB needs an internet connection. The sale wasn't recorded; reconnect and pay again.",
    ppobGagalToast: 'PPOB failed: {reason}. Give {n} back to the customer (already recorded).',
  },
} satisfies TextDictionary;

const PAGE_TEXTS = {
  id: { ...TEXTS.id, toastGagalMemproses: 'Gagal membuat transaksi' },
  en: {
    ...TEXTS.en,
    toastGagalMemproses: 'Failed to create transaction',
    ppobButuhInternet: TEXTS.id.ppobButuhInternet,
    ppobGagalToast: TEXTS.id.ppobGagalToast,
  },
} satisfies TextDictionary;

/** What became of a sale stands alone: "saved" for the customer before would be read as the answer to this one. */
const OUTCOME = { id: 'sale-outcome' };

/** The tab sends one sale at a time, also when the cashier has left the page that began it. */
let isSending = false;
const sendListeners = new Set<() => void>();

function setSending(value: boolean) {
  isSending = value;
  for (const react of sendListeners) react();
}

function subscribe(react: () => void) {
  sendListeners.add(react);
  return () => sendListeners.delete(react);
}

/**
 * Records the sale of a cart, and tells the cashier how it went. `record` gives nothing when the sale
 * was not recorded, and while another one still runs: a double tap sells once. When another till has paid
 * the cart's bill, `leave` leads away from the payment: pressed again in a hurry, it would sell the cart once more.
 */
export function useRecordSale(leave: () => void, { isPage = false } = {}) {
  const t = useT(isPage ? PAGE_TEXTS : TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const submitting = useSyncExternalStore(
    subscribe,
    () => isSending,
    () => false,
  );

  function refreshAfter(sale: RecordedSale, cart: PosCartSnapshot, billId: string | undefined) {
    if (billId) {
      queryClient.setQueryData<HeldBill[]>(HELD_BILLS_KEY, (bills) =>
        bills?.filter(({ id }) => id !== billId),
      );
      void queryClient.invalidateQueries({ queryKey: HELD_BILLS_KEY });
    }
    if (sale.isQueued) {
      queryClient.setQueryData<PosProduct[]>(POS_KEYS.products, (list) =>
        list ? lowerStock(list, cart.items) : undefined,
      );
      return;
    }
    // A till shows the same screen all day: whatever it sells by is read anew with each sale.
    void renewGoods(queryClient, cart.items);
    const { bundles, pricing, ppobCatalog } = POS_KEYS;
    for (const queryKey of [bundles, pricing, LEVELS_KEY, ...(sale.ppob ? [ppobCatalog] : [])])
      void queryClient.invalidateQueries({ queryKey });
    // The closed picker still holds what each customer owed.
    if (cart.customer) void queryClient.invalidateQueries({ queryKey: CUSTOMERS_KEY });
    // Orders, cash, debts, reports: every list that is opened next is read afresh.
    void queryClient.invalidateQueries({ type: 'inactive', refetchType: 'none' });
  }

  function report({ isQueued, ppob, refundedAmount = 0 }: RecordedSale) {
    if (isQueued) toast.success(t('toastTersimpanOffline'), OUTCOME);
    if (ppob?.status !== 'failed' || !ppob.customerRefunded) return;
    const n = (isPage ? formatRupiahTight : formatRupiah)(refundedAmount);
    toast.error(t('ppobGagalToast', { reason: ppob.statusText ?? '', n }), { duration: 12_000 });
  }

  async function record(
    cart: PosCartSnapshot,
    payment: SalePayment,
    keep?: (sale: RecordedSale) => void,
  ): Promise<RecordedSale | undefined> {
    if (isSending) return undefined;
    setSending(true);
    const billId = billInCart();
    try {
      const { recordSale } = await loadRecordSale();
      const sale = await recordSale(cart, payment, keep);
      refreshAfter(sale, cart, billId);
      report(sale);
      return sale;
    } catch (failure) {
      const fallback = t(
        payment.credit?.downPayment === 0 ? 'toastGagalMencatatHutang' : 'toastGagalMemproses',
      );
      const isPpobOffline = failure instanceof Error && failure.name === 'PpobNeedsNetwork';
      toast.error(isPpobOffline ? t('ppobButuhInternet') : failureText(failure, fallback), OUTCOME);
      // Somebody may have deleted or sold what is in the cart.
      if (failure instanceof ApiError) void renewGoods(queryClient, cart.items);
      if (billInCart() !== billId) leave();
      return undefined;
    } finally {
      setSending(false);
    }
  }

  return { record, submitting };
}
