import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useOnline } from '#offline/connectivity.tsx';
import type { CartItem } from '#pos/cart/cart.ts';
import { manualLine } from '#pos/cart/cartLines.ts';
import type { Checkout } from '#pos/payment/useCheckout.ts';
import type { PosProduct, PosVariant } from '#pos/posApi.ts';
import { type GridRow, isSoldOut } from '#pos/products/posCatalog.ts';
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

/** What the books have too few of, though somebody wants to sell it. */
export interface Restocking {
  product: PosProduct;
  /** The one that is short, where each has a stock of its own. */
  variant?: PosVariant;
  /** It isn't in the cart yet. */
  isNew: boolean;
}

/** Everything that puts something into the cart. */
export function useAddToCart(sale: PosData, checkout: Checkout) {
  const t = useT(TEXTS);
  const online = useOnline();
  const [varied, setVaried] = useState<PosProduct | null>(null);
  const [restocking, setRestocking] = useState<Restocking | null>(null);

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

  function addRow(row: GridRow) {
    const { id, isBundle, hasVariants } = row;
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
    // Without a network goods that are on the counter are sold, whatever the books say.
    else if (online && isSoldOut(row, sale.inputs.preOrder !== null)) setRestocking({ product, isNew: true });
    else add(() => sale.addProductLine({ product }));
  }

  return {
    /** Another cart takes this one's place: the payment that was begun is not its own. */
    replaceCart: (replace: () => void) =>
      add(() => {
        checkout.showCart();
        replace();
      }),
    addRow,
    /** The product whose variant is being chosen. */
    varied,
    closeVariants: () => setVaried(null),
    restocking,
    closeRestocking: () => setRestocking(null),
    restocked({ product, isNew }: Restocking) {
      if (isNew) add(() => sale.addProductLine({ product }));
    },
    /** For a line that asks for more than the books have; what is in a bundle has stocks of its own. */
    restockFor({ productId, variantId, bundleId }: CartItem): (() => void) | undefined {
      const product = bundleId ? undefined : sale.catalog.getFullProduct(productId);
      const variant = product?.variants?.find(({ id }) => id === variantId);
      if (!product || (variantId && !variant)) return undefined;
      return () => setRestocking({ product, variant, isNew: false });
    },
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
