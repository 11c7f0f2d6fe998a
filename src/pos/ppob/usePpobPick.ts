import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { CartItem } from '#pos/cart/cart.ts';
import { POS_KEYS } from '#pos/posApi.ts';
import { type PpobPosProduct, type PpobPriceCheck, ppobStoreApi } from '#ppob/ppobStore.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    masukKeranjang: '{name} masuk keranjang',
    gangguan: '{name} sedang gangguan di supplier. Pilih produk lain.',
  },
  en: {
    masukKeranjang: '{name} added to cart',
    gangguan: '{name} is currently unavailable at the supplier. Pick another product.',
  },
} satisfies TextDictionary;

/** A digital product for one number, on its way into the cart. */
interface Purchase {
  product: PpobPosProduct;
  destination: string;
  category: string;
  /** The cashier knows that the same was just bought for this number. */
  isRepeat?: true;
}

export interface PpobPickOptions {
  /** The cart's digital product: it holds one at most. */
  cartLine: CartItem | null;
  /** Puts the line in place of the last one; false when the cart takes nothing just now. */
  onAdd: (line: CartItem) => boolean;
}

function toCartLine({ product, destination, category, isRepeat }: Purchase, price: number): CartItem {
  return {
    lineId: `ppob:${product.id}:${destination}`,
    productId: `ppob:${product.id}`,
    variantId: null,
    variantLabel: destination,
    name: product.name,
    price,
    imageUrl: null,
    color: '#E8F5E9',
    initials: 'PP',
    qty: 1,
    note: '',
    ppob: { productId: product.id, destination, category, ...(isRepeat && { confirmDuplicate: true }) },
  };
}

/** Takes a chosen product through the supplier's check, and what the cashier has to confirm, into the cart. */
export function usePpobPick({ cartLine, onAdd }: PpobPickOptions) {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const [checkedId, setCheckedId] = useState<string>();
  const [repeat, setRepeat] = useState<Purchase & { check: PpobPriceCheck }>();
  const [newPrice, setNewPrice] = useState<Purchase & { before: number; after: number }>();
  const asked = useRef<Purchase>(undefined);
  useEffect(
    () => () => {
      asked.current = undefined;
    },
    [],
  );

  /** What was asked for shall not come into the cart: its number is being corrected. */
  function drop() {
    asked.current = undefined;
    setCheckedId(undefined);
  }

  function add(purchase: Purchase, price: number) {
    const line = toCartLine(purchase, price);
    if (!onAdd(line)) return;
    // Another product took the last one's place: the cart shows that better than a message.
    if (cartLine && cartLine.productId !== line.productId) return;
    toast.success(t('masukKeranjang', { name: purchase.product.name }));
  }

  function settlePrice(purchase: Purchase, check: PpobPriceCheck | undefined) {
    if (check?.changed) {
      void queryClient.invalidateQueries({ queryKey: POS_KEYS.ppobCatalog });
      setNewPrice({ ...purchase, before: check.priceBefore, after: check.priceAfter });
    } else add(purchase, check?.priceAfter || purchase.product.price);
  }

  return {
    /** The product whose price is being asked for. */
    checkedId,
    repeat,
    newPrice,
    drop,
    async pick(purchase: Purchase) {
      const { product, destination } = purchase;
      asked.current = purchase;
      setCheckedId(product.id);
      // Without an answer the sale itself decides.
      const check = await ppobStoreApi.priceCheck(product.id, destination).catch(() => undefined);
      // The cashier went back to the goods: nothing shall come into the cart, perhaps the next one, by itself.
      if (asked.current !== purchase) return;
      setCheckedId(undefined);
      if (check?.available === false) toast.error(t('gangguan', { name: product.name }));
      else if (check?.duplicate) setRepeat({ ...purchase, check });
      else settlePrice(purchase, check);
    },
    confirmRepeat() {
      if (repeat) settlePrice({ ...repeat, isRepeat: true }, repeat.check);
    },
    closeRepeat: () => setRepeat(undefined),
    confirmPrice() {
      if (newPrice) add(newPrice, newPrice.after);
    },
    closePrice: () => setNewPrice(undefined),
  };
}

export type PpobPick = ReturnType<typeof usePpobPick>;
