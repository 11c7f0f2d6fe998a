import type { OrderType } from '#pricing/unitPrice.ts';

/** A product, a variant, a bundle or an item that the cashier typed in. */
export interface SaleGoodsItem {
  productId?: string;
  bundleId?: string;
  variantId?: string;
  name: string;
  qty: number;
  price: number;
}

/** Airtime, data, electricity and the like: always one, for one destination number. */
export interface SalePpobItem {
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
