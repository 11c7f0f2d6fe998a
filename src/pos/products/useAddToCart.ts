import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { CartItem } from '#pos/cart/cart.ts';
import { manualLine } from '#pos/cart/cartLines.ts';
import type { Checkout } from '#pos/payment/useCheckout.ts';
import type { PosProduct, PosVariant } from '#pos/posApi.ts';
import type { GridRow } from '#pos/products/posCatalog.ts';
import type { PosData } from '#pos/usePosData.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    toastDetailProdukTidakTersedia: 'Detail produk tidak tersedia',
    sedangDiproses: 'Pembayaran sedang diproses. Tambah barang setelah selesai.',
  },
  en: {
    toastDetailProdukTidakTersedia: 'Product detail not available',
    sedangDiproses: 'The payment is being processed. Add goods once it is done.',
  },
} satisfies TextDictionary;

/** Everything that puts something into the cart. */
export function useAddToCart(sale: PosData, checkout: Checkout) {
  const t = useT(TEXTS);
  const [varied, setVaried] = useState<PosProduct | null>(null);

  /** Runs an addition, unless the cart is just being paid: what is added now would be cleared unsold. */
  function add(addition: () => void): boolean {
    if (checkout.submitting) {
      toast.error(t('sedangDiproses'));
      return false;
    }
    // The next customer's first article puts the last one's receipt away.
    if (checkout.view === 'receipt') checkout.showCart();
    addition();
    return true;
  }

  function addRow({ id, isBundle, hasVariants }: GridRow) {
    if (isBundle) {
      add(() => sale.addBundle(id));
      return;
    }
    const product = sale.catalog.getFullProduct(id);
    if (!product) {
      toast.error(t('toastDetailProdukTidakTersedia'));
      return;
    }
    if (hasVariants && product.variants?.length) setVaried(product);
    else add(() => sale.addProductLine({ product }));
  }

  return {
    /** Puts another cart in this one's place, and ends the payment that was begun for this one. */
    replaceCart: (replace: () => void) =>
      add(() => {
        checkout.showCart();
        replace();
      }),
    addRow,
    /** The product whose variant is being chosen. */
    varied,
    closeVariants: () => setVaried(null),
    addVariant(variant: PosVariant, qty: number) {
      if (varied) add(() => sale.addProductLine({ product: varied, variant, qty }));
      setVaried(null);
    },
    addManual: (name: string, price: number, qty: number) =>
      add(() => sale.dispatch({ type: 'ADD_CUSTOM_ITEM', item: manualLine(name, price, qty) })),
    setPpobLine: (item: CartItem) => add(() => sale.dispatch({ type: 'SET_PPOB_LINE', item })),
  };
}

export type AddToCart = ReturnType<typeof useAddToCart>;
