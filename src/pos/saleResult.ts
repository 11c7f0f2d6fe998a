import type { CartItem } from '#pos/cart.ts';
import type { PosCartSnapshot } from '#pos/cartSnapshot.ts';
import { type PaymentMethod, type SalePayment, settlePayment } from '#pos/payment.ts';
import type { PpobTransaction } from '#pos/posApi.ts';
import type { RecordedSale } from '#pos/recordSale.ts';
import type { OrderType } from '#pricing/unitPrice.ts';

/** A finished sale, as the cashier sees and prints it. */
export interface PosSaleResult {
  items: CartItem[];
  subtotal: number;
  discountAmount: number;
  taxAmount: number;
  taxRate: number | null;
  shippingCost: number;
  /** Only for a delivery that costs something. */
  courierName?: string;
  recipientName?: string;
  recipientPhone?: string;
  shippingAddress?: string;
  total: number;
  orderType: OrderType | null;
  invoiceNo: string;
  customerName: string | null;
  customerPhone: string | null;
  customerAddress: string | null;
  method: PaymentMethod | 'kredit';
  /** Absent while the sale waits for the network. */
  orderId?: string;
  ppob?: PpobTransaction | null;
  refundedAmount?: number;
  amountPaid: number;
  change: number;
  /** ISO time. */
  paidAt: string;
  /** Who owes a credit sale. */
  customer?: { name: string; phone: string };
  kreditDp?: number;
  kreditDpMethod?: PaymentMethod;
  kreditSisa?: number;
  kreditDue?: string | null;
  kreditNote?: string | null;
}

function creditFields(cart: PosCartSnapshot, payment: SalePayment): Partial<PosSaleResult> {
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

export function buildSaleResult(
  cart: PosCartSnapshot,
  payment: SalePayment,
  sale: RecordedSale,
  paidAt = new Date(),
): PosSaleResult {
  const { amountPaid, change } = settlePayment(cart.total, payment);
  const shippingCost = cart.shippingCost ?? 0;
  const { courierName, recipientName, recipientPhone, shippingAddress } = cart;
  const isDelivered = cart.orderType === 'delivery' && shippingCost > 0;
  return {
    items: cart.items,
    subtotal: cart.subtotal,
    discountAmount: cart.discount,
    taxAmount: cart.tax,
    taxRate: cart.taxRate,
    shippingCost,
    ...(isDelivered && { courierName, recipientName, recipientPhone, shippingAddress }),
    total: cart.total,
    orderType: cart.orderType,
    invoiceNo: sale.invoiceNo,
    customerName: cart.customer?.name ?? null,
    customerPhone: cart.customer?.phone ?? null,
    customerAddress: cart.customer?.address ?? null,
    method: payment.credit ? 'kredit' : payment.method,
    orderId: sale.orderId,
    ppob: sale.ppob,
    refundedAmount: sale.refundedAmount,
    amountPaid,
    change,
    paidAt: paidAt.toISOString(),
    ...creditFields(cart, payment),
  };
}
