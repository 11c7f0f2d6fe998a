import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';
import { currentPlace } from '#offline/scope.ts';
import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { CART_SNAPSHOT_KEY, CREDIT_TERMS_KEY, PAYMENT_RESULT_KEY } from '#pos/tabRecords.ts';

/** The cart on its way through the phone's pages, with the store and outlet that it belongs to. */
type StoredCart = PosCartSnapshot & { place?: string };

export function storeHandedCart(cart: PosCartSnapshot): void {
  writeTabRecord(CART_SNAPSHOT_KEY, { ...cart, place: currentPlace() });
}

export function forgetHandedCart(): void {
  for (const key of [CART_SNAPSHOT_KEY, CREDIT_TERMS_KEY, PAYMENT_RESULT_KEY]) writeTabRecord(key);
}

/** Gives a cart to the first page after the cashier screen. */
export function handOffCart(cart: PosCartSnapshot): void {
  forgetHandedCart();
  storeHandedCart(cart);
}

export function readHandedCart(): PosCartSnapshot | undefined {
  const stored = readTabRecord<StoredCart>(CART_SNAPSHOT_KEY);
  if (!stored || !Array.isArray(stored.items)) return undefined;
  const { place, ...cart } = stored;
  return place && place !== currentPlace() ? undefined : cart;
}
