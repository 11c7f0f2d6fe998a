import type { DeliveryBooking } from '#pos/cartSnapshot.ts';

/** The cart on its way through the phone pages (`PosCartSnapshot`). */
export const CART_SNAPSHOT_KEY = 'pos_cart';
/** What the shipping screen is told when the cashier opens it. */
export const SHIPPING_CTX_KEY = 'pos_shipping_ctx';
/** The delivery that was chosen there (`PosShippingResult`). */
export const SHIPPING_RESULT_KEY = 'pos_shipping';
/** The terms of a credit sale whose down payment is taken next (`PosCreditHandoff`). */
export const CREDIT_TERMS_KEY = 'pos_kredit';
/** How the cart was paid (`PosPaymentResult`). With it, the cart is sold. */
export const PAYMENT_RESULT_KEY = 'pos_payment';
/** The reference of the cart that is being paid. */
export const PENDING_REF_KEY = 'pos_pending_clientref';

export type PosShippingResult = DeliveryBooking;

export interface PosShippingContext {
  customerId?: string;
  customerName?: string;
  customerPhone?: string;
  weightGram?: number;
  invoiceNo?: string;
}

/** What the storage refused. It lasts until the page is loaded anew, so that a sale can still end. */
const unstored = new Map<string, object>();

/** A record of this tab; undefined when it is missing or unreadable. */
export function readTabRecord<T extends object>(key: string): T | undefined {
  const refused = unstored.get(key);
  if (refused) return refused as T;
  try {
    const record = JSON.parse(sessionStorage.getItem(key) ?? 'null');
    return record && typeof record === 'object' ? record : undefined;
  } catch {
    return undefined;
  }
}

/** Keeps a record for this tab, or removes it. */
export function writeTabRecord(key: string, record?: object): void {
  unstored.delete(key);
  try {
    // First, or a full storage would keep the record of an earlier sale.
    sessionStorage.removeItem(key);
    if (record) sessionStorage.setItem(key, JSON.stringify(record));
  } catch {
    if (record) unstored.set(key, record);
  }
}
