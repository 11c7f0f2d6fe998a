import type { DeliveryBooking } from '#pos/cartSnapshot.ts';

/** The cart on its way through the phone pages (`PosCartSnapshot`). */
export const CART_SNAPSHOT_KEY = 'pos_cart';
/** What the shipping screen is told when the cashier opens it. */
export const SHIPPING_CTX_KEY = 'pos_shipping_ctx';
/** The delivery that was chosen there (`PosShippingResult`). */
export const SHIPPING_RESULT_KEY = 'pos_shipping';

export type PosShippingResult = DeliveryBooking;

export interface PosShippingContext {
  customerId?: string;
  customerName?: string;
  customerPhone?: string;
  weightGram?: number;
  invoiceNo?: string;
}

/** A record of this tab; undefined when it is missing or unreadable. */
export function readTabRecord<T extends object>(key: string): T | undefined {
  try {
    const record = JSON.parse(sessionStorage.getItem(key) ?? 'null');
    return record && typeof record === 'object' ? record : undefined;
  } catch {
    return undefined;
  }
}

/** Keeps a record for this tab. A full or closed storage leaves it out. */
export function writeTabRecord(key: string, record: object | undefined): void {
  try {
    if (record) sessionStorage.setItem(key, JSON.stringify(record));
    else sessionStorage.removeItem(key);
  } catch {
    // The screens go on without it.
  }
}
