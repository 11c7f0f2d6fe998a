import { parseDateText, todayLocal } from '#core/dates.ts';
import { roundRupiah, toNumber } from '#core/money.ts';
import { type CartItem, sellingPrice } from '#pos/cart/cart.ts';
import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { type SalePayment, settlePayment } from '#pos/payment/payment.ts';
import { buildCartKey } from '#pricing/cartKey.ts';
import type { OrderType } from '#pricing/unitPrice.ts';

/** A product, a variant, a bundle or an item that the cashier typed in. */
interface SaleGoodsItem {
  productId?: string;
  bundleId?: string;
  variantId?: string;
  name: string;
  qty: number;
  price: number;
}

/** Airtime, data, electricity and the like: always one, for one destination number. */
interface SalePpobItem {
  name: string;
  qty: 1;
  price: number;
  ppobProductId: string;
  ppobDestination: string;
  ppobConfirmDuplicate?: true;
}

export type SaleOrderItem = SaleGoodsItem | SalePpobItem;

/** The one body that records a sale, posted to `/orders` at once or from a queue. */
export interface SaleOrder {
  items: SaleOrderItem[];
  payment: 'cash' | 'qris' | 'transfer' | 'credit';
  /** The cash account that receives the money. */
  kasId?: string;
  /** For cash what was handed over, for a down payment the down payment itself. */
  amountPaid: number;
  /** Campaign and manual discount together, capped; without the voucher. */
  discountAmount: number;
  manualDiscount: number;
  campaignDiscount: number;
  voucherId?: string;
  voucherDiscount?: number;
  taxAmount: number;
  /** Percent, null while tax is off. */
  taxRate: number | null;
  taxIncluded: boolean;
  poReadyDate?: string;
  /** ISO time: a pre-order's earlier order date, or the moment an offline sale was queued. */
  createdAt?: string;
  orderNo?: string;
  customerId?: string;
  tableId?: string;
  orderType: OrderType | null;
  shippingCost: number;
  courierName?: string;
  courierCode?: string;
  courierService?: string;
  shippingAddress?: string;
  recipientName?: string;
  recipientPhone?: string;
  courierUserId?: string;
  creditDueDate?: string;
  notes?: string;
  /** Sales that carry the same reference count as one. */
  clientRef?: string;
}

/** Leaves out what has no value, so that the body says only what applies. */
function withoutAbsent<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as T;
}

export function cartItemToOrderItem(line: CartItem): SaleOrderItem {
  const { name, ppob } = line;
  const price = sellingPrice(line);
  if (ppob)
    return withoutAbsent<SalePpobItem>({
      name,
      qty: 1,
      price,
      ppobProductId: ppob.productId,
      ppobDestination: ppob.destination,
      ppobConfirmDuplicate: ppob.confirmDuplicate || undefined,
    });
  const inCatalogue = !line.bundleId && !line.isCustom && !line.productId.startsWith('custom-');
  return withoutAbsent<SaleGoodsItem>({
    productId: (inCatalogue && line.productId) || undefined,
    bundleId: line.bundleId || undefined,
    variantId: line.variantId || undefined,
    name,
    qty: line.qty,
    price,
  });
}

/** Noon of a pre-order's earlier order date; a sale of today takes the moment it arrives. */
function earlierOrderTime(orderDate: string | null, today: string): string | undefined {
  const day = orderDate && orderDate !== today ? parseDateText(orderDate) : undefined;
  day?.setHours(12);
  return day?.toISOString();
}

/** Couriers and recipients belong to deliveries; a choice left over from one is not sent. */
function deliveryFields(cart: PosCartSnapshot) {
  if (cart.orderType !== 'delivery') return { shippingCost: 0 };
  return {
    shippingCost: roundRupiah(toNumber(cart.shippingCost)),
    courierName: cart.courierName || undefined,
    courierCode: cart.courierCode || undefined,
    courierService: cart.courierService || undefined,
    shippingAddress: cart.shippingAddress || cart.customer?.address || undefined,
    recipientName: cart.recipientName || undefined,
    recipientPhone: cart.recipientPhone || undefined,
    courierUserId: cart.courierUserId || undefined,
  };
}

function paymentFields(total: number, payment: SalePayment) {
  const { due, amountPaid } = settlePayment(total, payment);
  if (payment.credit && due === 0) return { payment: 'credit', amountPaid: 0 } as const;
  const method = payment.method === 'tunai' ? 'cash' : payment.method;
  return { payment: method, kasId: payment.kasId || undefined, amountPaid } as const;
}

/** The sale of a cart, whichever screen takes the money and however it is paid. */
export function buildSaleOrder(cart: PosCartSnapshot, payment: SalePayment, today = todayLocal()): SaleOrder {
  const { credit } = payment;
  const hasVoucher = Boolean(cart.voucherId) && toNumber(cart.voucherDiscount) > 0;
  return withoutAbsent<SaleOrder>({
    items: cart.items.map(cartItemToOrderItem),
    ...paymentFields(cart.total, payment),
    discountAmount: cart.discount,
    manualDiscount: cart.manualDiscount,
    campaignDiscount: cart.campaignDiscount,
    voucherId: hasVoucher ? cart.voucherId : undefined,
    voucherDiscount: hasVoucher ? cart.voucherDiscount : undefined,
    taxAmount: cart.tax,
    taxRate: cart.taxRate,
    taxIncluded: cart.taxIncluded,
    poReadyDate: cart.poReadyDate || undefined,
    createdAt: earlierOrderTime(cart.poOrderDate, today),
    orderNo: cart.invoiceNo || undefined,
    customerId: cart.customer?.id || undefined,
    tableId: (cart.orderType === 'dine_in' && cart.tableId) || undefined,
    orderType: cart.orderType,
    ...deliveryFields(cart),
    creditDueDate: credit?.dueDate || undefined,
    notes: credit?.note?.trim() || undefined,
  });
}

/**
 * What makes a sale the same sale when it is sent again. How it is paid is no part of it: whoever chooses
 * another way after a lost answer must not record the goods twice. Owing all of it is another sale: taken for
 * the same, a customer who then pays would still owe it.
 */
export function saleOrderKey(order: SaleOrder): string {
  // Its customer may have a digital product already: what changes beside it must not buy it again.
  const digital = order.items.filter((line) => 'ppobProductId' in line);
  if (digital.length > 0) return buildCartKey({ items: digital });
  return buildCartKey({
    items: order.items,
    extra: {
      payment: order.payment === 'credit' ? 'credit' : null,
      discountAmount: order.discountAmount,
      taxAmount: order.taxAmount,
      customerId: order.customerId,
      tableId: order.tableId,
      orderType: order.orderType,
      shippingCost: order.shippingCost,
      notes: order.notes,
      creditDueDate: order.creditDueDate,
    },
  });
}
