import { toNumber } from '#core/money.ts';

/** A line of goods, or of a digital product. */
export interface OrderLine {
  name: string;
  qty: number;
  price: number;
  productId?: string;
  variantId?: string;
  bundleId?: string;
  ppobProductId?: string;
}

/** A paid sale, as far as the queue has to know it: it is sent as the cashier finished it. */
export interface FinishedOrder {
  items: OrderLine[];
  payment?: string;
  /** For cash what was handed over. */
  amountPaid?: number;
  discountAmount?: number;
  manualDiscount?: number;
  campaignDiscount?: number;
  voucherDiscount?: number;
  taxAmount?: number;
  taxIncluded?: boolean;
  shippingCost?: number;
  customerId?: string;
  voucherId?: string;
  tableId?: string;
  orderNo?: string;
  /** ISO time. */
  createdAt?: string;
  /** Sales that carry the same reference count as one. */
  clientRef?: string;
}

export const unitsIn = (lines: readonly { qty: number | string }[]) =>
  lines.reduce((sum, { qty }) => sum + toNumber(qty), 0);

/**
 * A sale outlives the records it was made with: when a product made offline was discarded before it
 * was ever sent, its line is booked as an item that the cashier typed in.
 */
export function withoutRefs(payload: unknown, discarded: ReadonlySet<string>): FinishedOrder {
  const order = payload as FinishedOrder;
  const keep = (id: string | undefined) => (id && discarded.has(id) ? undefined : id);
  return {
    ...order,
    items: order.items.map((line) => ({
      ...line,
      productId: keep(line.productId),
      bundleId: keep(line.bundleId),
    })),
    customerId: keep(order.customerId),
    voucherId: keep(order.voucherId),
  };
}
