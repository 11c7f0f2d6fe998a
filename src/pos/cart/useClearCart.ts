import { type TextDictionary, useT } from '#core/lang.tsx';
import { readSaleRef } from '#pos/cart/saleRef.ts';
import type { PosData } from '#pos/usePosData.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    dikosongkan: 'Keranjang dikosongkan',
    masihBerlaku: 'Pelanggan, diskon, dan voucher yang dipilih masih berlaku.',
    urungkan: 'Urungkan',
  },
  en: {
    dikosongkan: 'Cart cleared',
    masihBerlaku: 'The chosen customer, discount and voucher still apply.',
    urungkan: 'Undo',
  },
} satisfies TextDictionary;

/** Empties the cart at once; a slip of the finger can be taken back. */
export function useClearCart({ cart, inputs, delivery, dispatch, setDelivery }: PosData): () => void {
  const t = useT(TEXTS);

  function bringBack() {
    for (const item of cart.items) dispatch({ type: item.ppob ? 'SET_PPOB_LINE' : 'ADD_LINE', item });
    if (delivery) setDelivery(delivery);
  }

  return () => {
    // A held bill is still in its list, and a sale that was sent may stand in the books: brought back, the
    // goods would be sold twice.
    const mayReturn = readSaleRef() === undefined;
    // The next customer must not get them unawares.
    const hasTerms = cart.customerId || inputs.discountEntry || inputs.voucher;
    dispatch({ type: 'CLEAR' });
    toast(t('dikosongkan'), {
      description: hasTerms ? t('masihBerlaku') : undefined,
      action: mayReturn ? { label: t('urungkan'), run: bringBack } : undefined,
    });
  };
}
