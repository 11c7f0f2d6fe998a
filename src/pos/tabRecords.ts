import { readTabRecord } from '#core/tabStorage.ts';

/** The cart that this browser tab is ringing up: it survives a reload, and a new tab starts empty. */
export const LIVE_CART_KEY = 'pos_live_cart';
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

/** Whether a sale was begun in this browser tab. */
export const hasGoodsInCart = () =>
  Boolean(readTabRecord<{ items?: unknown[] }>(LIVE_CART_KEY)?.items?.length);

/** The delivery chosen for a sale; every field is left out when it has no value. */
export interface PosShippingResult {
  shippingCost?: number;
  courierName?: string;
  courierCode?: string;
  courierService?: string;
  shippingAddress?: string;
  recipientName?: string;
  recipientPhone?: string;
  courierUserId?: string;
  /** Of the parcel that was priced. */
  weightGram?: number;
}

export interface PosShippingContext {
  /** The store and outlet that sells (`currentPlace`). */
  place?: string;
  customerId?: string;
  customerName?: string;
  customerPhone?: string;
  weightGram?: number;
  invoiceNo?: string;
}
