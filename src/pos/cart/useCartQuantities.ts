import { useMemo, useSyncExternalStore } from 'react';
import { liveSale, NO_SALE, onLiveSaleChange } from '#pos/cart/liveSale.ts';

/** How many of each product the cart holds. */
export function useCartQuantities(): ReadonlyMap<string, number> {
  const { items } = useSyncExternalStore(onLiveSaleChange, liveSale, () => NO_SALE).cart;
  return useMemo(() => {
    const sums = new Map<string, number>();
    for (const { productId, qty } of items) sums.set(productId, (sums.get(productId) ?? 0) + qty);
    return sums;
  }, [items]);
}
