import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';
import { outboxOwn } from '#offline/browserDb.ts';
import { unitsIn } from '#offline/sales/finishedOrder.ts';
import { currentPlace } from '#offline/scope.ts';
import { EMPTY_CART, type PosCartState } from '#pos/cart/cart.ts';
import { billToFinish } from '#pos/cart/finishedBills.ts';
import { type LiveSale, NO_INPUTS, type SaleInputs } from '#pos/cart/saleInputs.ts';
import { idleRef, wasLeftSelling, writeSaleRef } from '#pos/cart/saleRef.ts';
import { LIVE_CART_KEY, type PosShippingResult, SHIPPING_RESULT_KEY } from '#pos/tabRecords.ts';

type StoredCart = Partial<PosCartState> & { place?: string; inputs?: SaleInputs };

/** The sale that the tab holds, or undefined when there is none, or only another store's or outlet's. */
export function readLiveSale(): LiveSale | undefined {
  if (wasLeftSelling()) forgetLiveSale();
  const stored = readTabRecord<StoredCart>(LIVE_CART_KEY);
  const isHere = stored !== undefined && Array.isArray(stored.items) && stored.place === currentPlace();
  // The reference of a cart that is gone must not become the next one's.
  if ((!isHere || !stored.items?.length) && idleRef()) writeSaleRef();
  if (!isHere) return undefined;
  const { place: _place, inputs, ...cart } = stored;
  return {
    cart: { ...EMPTY_CART, ...cart },
    inputs: { ...NO_INPUTS, ...inputs },
    delivery: readTabRecord<PosShippingResult>(SHIPPING_RESULT_KEY) ?? null,
  };
}

export function writeLiveSale({ cart, inputs, delivery }: LiveSale): void {
  writeTabRecord(LIVE_CART_KEY, { ...cart, inputs, place: currentPlace() });
  writeTabRecord(SHIPPING_RESULT_KEY, delivery ?? undefined);
}

const endListeners = new Set<() => void>();

/** Runs whenever the tab's sale has been recorded, on whichever page. */
export function onLiveSaleEnd(react: () => void): () => void {
  endListeners.add(react);
  return () => endListeners.delete(react);
}

/**
 * Removes all that belongs to the sale, together: a sold cart must not come back, its delivery must
 * not go to the next customer, and the next sale is another one even when it looks the same.
 */
export function endLiveSale(): void {
  forgetLiveSale();
  for (const react of endListeners) react();
}

/**
 * Ends a sale that an earlier page had just written down when it closed: the device sends it by itself.
 * Run it wherever a cart comes back.
 */
export async function endLeftSale(): Promise<void> {
  const id = idleRef();
  const sale = id && (await outboxOwn()).find((one) => one.id === id);
  // Written down by this page since, it is still being paid: refused, it needs its cart.
  if (!sale || idleRef() !== id) return;
  // A held bill may have got longer since it was sold.
  if (unitsIn(readLiveSale()?.cart.items ?? []) > unitsIn(sale.body.items)) return;
  billToFinish(sale.body)(true);
  endLiveSale();
}

function forgetLiveSale() {
  writeTabRecord(LIVE_CART_KEY);
  writeTabRecord(SHIPPING_RESULT_KEY);
  writeSaleRef();
}
