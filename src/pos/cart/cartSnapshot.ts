import type { BillAmounts } from '#pos/cart/billAmounts.ts';
import type { CartItem } from '#pos/cart/cart.ts';
import type { LiveSale, SaleCustomer } from '#pos/cart/saleInputs.ts';
import type { PosShippingResult } from '#pos/tabRecords.ts';
import type { OrderType } from '#pricing/unitPrice.ts';

/**
 * What is left of a delivery when the sale gets another customer: nothing that was booked to an address
 * of the one before. A price alone stays, and so does what was typed before any customer was chosen.
 */
export function deliveryFor(
  delivery: PosShippingResult | null,
  before: string | null,
  after: string | undefined,
): PosShippingResult | null {
  const isAddressed = Boolean(delivery?.shippingAddress || delivery?.recipientName);
  return isAddressed && before && before !== after ? null : delivery;
}

interface SnapshotCustomer {
  id: string | null;
  name: string;
  phone?: string;
  address?: string;
  /** What the customer owed before this sale. */
  outstandingBalance?: number;
}

/**
 * A cart with its amounts, ready to be paid. Every way of paying starts from it: the panels of the
 * cashier screen hold it in memory, the phone pages receive it in the tab's storage.
 */
export interface PosCartSnapshot extends PosShippingResult {
  items: CartItem[];
  subtotal: number;
  /** Campaign and manual discount together, capped; without the voucher. */
  discount: number;
  manualDiscount: number;
  campaignDiscount: number;
  voucherId?: string;
  voucherDiscount?: number;
  tax: number;
  /** Percent, null while tax is off. */
  taxRate: number | null;
  taxIncluded: boolean;
  poReadyDate: string | null;
  poOrderDate: string | null;
  total: number;
  orderType: OrderType | null;
  tableId: string | null;
  tableName: string | null;
  invoiceNo: string;
  customer: SnapshotCustomer | null;
  /** A credit sale: its down payment is taken next. The total stays the whole bill. */
  dpPayment?: boolean;
}

type CustomerRecord = Omit<SaleCustomer, 'id'> & { id: string | null };

export function snapshotCustomer({ id, name, ...record }: CustomerRecord): SnapshotCustomer {
  return {
    id,
    name,
    phone: record.phone ?? undefined,
    address: record.address ?? undefined,
    outstandingBalance: record.outstandingBalance ?? undefined,
  };
}

/** The sale as every way of paying takes it over. */
export function snapshotCart({ cart, inputs, delivery }: LiveSale, bill: BillAmounts): PosCartSnapshot {
  const { voucher, preOrder } = inputs;
  return {
    items: cart.items,
    subtotal: bill.subtotal,
    discount: bill.discountAmount,
    manualDiscount: bill.manualDiscount,
    campaignDiscount: bill.campaignDiscount,
    ...(voucher &&
      bill.voucherDiscount > 0 && { voucherId: voucher.id, voucherDiscount: bill.voucherDiscount }),
    tax: bill.taxAmount,
    taxRate: bill.taxOn ? bill.taxRate : null,
    taxIncluded: bill.taxIncluded,
    poReadyDate: preOrder?.readyDate || null,
    poOrderDate: preOrder?.orderDate || null,
    total: bill.total,
    orderType: cart.orderType,
    tableId: cart.tableId,
    tableName: cart.tableName,
    invoiceNo: cart.invoiceNo,
    customer:
      cart.customerId || cart.customerName
        ? snapshotCustomer({ ...inputs.customer, id: cart.customerId, name: cart.customerName ?? '' })
        : null,
    ...delivery,
    shippingCost: bill.shippingCost,
  };
}
