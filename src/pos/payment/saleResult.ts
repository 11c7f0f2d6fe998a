import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { type PaymentMethod, type SalePayment, settlePayment } from '#pos/payment/payment.ts';
import type { RecordedSale } from '#pos/payment/recordSale.ts';
import type { PpobTransaction } from '#pos/posApi.ts';
import type { ReceiptLine } from '#pos/receipt/saleReceipt.ts';
import type { OrderType } from '#pricing/unitPrice.ts';

/** How a sale was paid, and what the backend made of it. */
export interface PosPaymentResult {
  method: PaymentMethod | 'kredit';
  amountPaid: number;
  change: number;
  /** ISO time. */
  paidAt: string;
  /** Absent while the sale waits for the network. */
  orderId?: string;
  /** The backend's code, or the reference under which the sale waits. */
  orderCode: string;
  ppob?: PpobTransaction | null;
  refundedAmount?: number;
  /** Who owes a credit sale. */
  customer?: { name: string; phone: string };
  kreditDp?: number;
  kreditDpMethod?: PaymentMethod;
  kreditSisa?: number;
  kreditDue?: string | null;
  kreditNote?: string | null;
}

/** A finished sale, as the cashier sees and prints it. */
export interface PosSaleResult extends PosPaymentResult {
  items: ReceiptLine[];
  subtotal: number;
  discountAmount: number;
  voucherDiscount?: number;
  taxAmount: number;
  taxRate: number | null;
  taxIncluded: boolean;
  shippingCost: number;
  /** Only for a delivery that costs something. */
  courierName?: string;
  recipientName?: string;
  recipientPhone?: string;
  shippingAddress?: string;
  total: number;
  orderType: OrderType | null;
  tableName: string | null;
  /** Of a pre-order. */
  poReadyDate: string | null;
  invoiceNo: string;
  customerName: string | null;
  customerPhone: string | null;
  customerAddress: string | null;
}

function creditFields(cart: PosCartSnapshot, payment: SalePayment): Partial<PosPaymentResult> {
  const { credit, method } = payment;
  if (!credit) return {};
  const { due, remaining } = settlePayment(cart.total, payment);
  return {
    customer: { name: cart.customer?.name ?? '', phone: cart.customer?.phone ?? '' },
    kreditDp: due,
    kreditDpMethod: due > 0 ? method : undefined,
    kreditSisa: remaining,
    kreditDue: credit.dueDate || null,
    kreditNote: credit.note?.trim() || null,
  };
}

export function buildPaymentResult(
  cart: PosCartSnapshot,
  chosen: SalePayment,
  sale: RecordedSale,
): PosPaymentResult {
  const { paidBefore } = sale;
  const payment = paidBefore ? { ...chosen, method: paidBefore, tendered: undefined } : chosen;
  const { amountPaid, change } = settlePayment(cart.total, payment);
  const { orderId, orderCode, ppob, refundedAmount } = sale;
  return {
    method: payment.credit ? 'kredit' : payment.method,
    amountPaid,
    change,
    paidAt: new Date().toISOString(),
    orderId,
    orderCode,
    ppob,
    refundedAmount,
    ...creditFields(cart, payment),
  };
}

/** The sold cart, under its final number, with its payment. */
export function buildSaleResult(cart: PosCartSnapshot, paid: PosPaymentResult): PosSaleResult {
  const shippingCost = cart.shippingCost ?? 0;
  const { courierName, recipientName, recipientPhone, shippingAddress } = cart;
  const isDelivered = cart.orderType === 'delivery' && shippingCost > 0;
  return {
    ...paid,
    items: cart.items,
    subtotal: cart.subtotal,
    discountAmount: cart.discount,
    voucherDiscount: cart.voucherDiscount,
    taxAmount: cart.tax,
    taxRate: cart.taxRate,
    taxIncluded: cart.taxIncluded,
    shippingCost,
    ...(isDelivered && { courierName, recipientName, recipientPhone, shippingAddress }),
    total: cart.total,
    orderType: cart.orderType,
    tableName: cart.tableName,
    poReadyDate: cart.poReadyDate,
    invoiceNo: cart.invoiceNo,
    customerName: cart.customer?.name ?? null,
    customerPhone: cart.customer?.phone ?? null,
    customerAddress: cart.customer?.address ?? null,
  };
}
