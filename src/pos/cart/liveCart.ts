import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';
import { outboxOwn } from '#offline/browserDb.ts';
import { fixedClientRef, idleClientRef, wasLeftSelling } from '#offline/clientRefs.ts';
import { currentPlace } from '#offline/scope.ts';
import { billToFinish } from '#pos/cart/billNotes.ts';
import { EMPTY_CART, type PosCartState } from '#pos/cart/cart.ts';
import { NO_INPUTS, type SaleInputs } from '#pos/cart/saleInputs.ts';
import { PENDING_REF_KEY, SHIPPING_RESULT_KEY } from '#pos/tabRecords.ts';

/** The sale that this browser tab is ringing up: it survives a reload, and a new tab starts empty. */
export const LIVE_CART_KEY = 'pos_live_cart';

export interface LiveSale {
  cart: PosCartState;
  inputs: SaleInputs;
}

/** The sale that the tab holds, or undefined when there is none, or only another store's or outlet's. */
export function readLiveSale(): LiveSale | undefined {
  if (wasLeftSelling(PENDING_REF_KEY)) forgetLiveSale();
  const stored = readTabRecord<Partial<PosCartState> & { place?: string; inputs?: SaleInputs }>(
    LIVE_CART_KEY,
  );
  const isHere = stored !== undefined && Array.isArray(stored.items) && stored.place === currentPlace();
  // The reference of a cart that is gone must not become the next one's.
  if ((!isHere || !stored.items?.length) && idleClientRef(PENDING_REF_KEY)) writeTabRecord(PENDING_REF_KEY);
  if (!isHere) return undefined;
  const { place: _place, inputs, ...cart } = stored;
  return { cart: { ...EMPTY_CART, ...cart }, inputs: { ...NO_INPUTS, ...inputs } };
}

export function writeLiveSale({ cart, inputs }: LiveSale): void {
  writeTabRecord(LIVE_CART_KEY, { ...cart, inputs, place: currentPlace() });
}

/**
 * Whether the sale was sent already. Without an answer it may stand in the shop's books, so it must stay
 * the same sale: new prices would make it another one, and it would be recorded twice. A held bill is
 * the same sale whatever becomes of it.
 */
export const isSent = () =>
  readTabRecord(PENDING_REF_KEY) !== undefined && fixedClientRef(PENDING_REF_KEY) === undefined;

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
  const id = idleClientRef(PENDING_REF_KEY);
  if (!id || !(await outboxOwn()).some((sale) => sale.id === id)) return;
  billToFinish()(true);
  endLiveSale();
}

function forgetLiveSale() {
  for (const key of [LIVE_CART_KEY, SHIPPING_RESULT_KEY, PENDING_REF_KEY]) writeTabRecord(key);
}
