import { apiFetch, type PagedList, qs } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import type { SaleOrderItem } from '#pos/saleOrder.ts';
import type { CampaignTerms } from '#pricing/cartDiscounts.ts';
import type { PricedProduct, PricedVariant } from '#pricing/productPricing.ts';

export interface PosVariant extends PricedVariant {
  id: string;
  sku?: string | null;
  stock?: number | null;
  variantValues?: { id: string; value: string; variantType?: { id: string; name: string } }[];
}

export interface PosProduct extends PricedProduct {
  id: string;
  name: string;
  categoryId?: string | null;
  sku?: string | null;
  barcode?: string | null;
  stock?: number | null;
  allowNegativeStock?: boolean;
  /** Made once it is ordered. */
  isPreorder?: boolean;
  hasVariants?: boolean;
  status?: string;
  isPos?: boolean | null;
  initials?: string | null;
  color?: string | null;
  images?: string[] | null;
  variants?: PosVariant[];
}

export interface PosBundle {
  id: string;
  name: string;
  price: number;
  color?: string | null;
  initials?: string | null;
  stock: number;
  sku?: string | null;
  /** What is in one. */
  items?: { productId: string; qty: number }[];
}

export interface PosCategory {
  id: string;
  name: string;
  parentId?: string | null;
}

/** The store's campaigns in force and its tax, as the cashier reads them. */
export interface PosPricing {
  discounts: (CampaignTerms & { startDate?: string | null; endDate?: string | null })[];
  tax: {
    enabled: boolean;
    /** Percent. */
    rate: number;
    included: boolean;
    /** Whether the cashier may change the tax of one sale; true when absent. */
    posOverride?: boolean;
  };
}

/** How far the purchase of a digital product has come. */
export interface PpobTransaction {
  /** "success", "failed", or anything else while it is under way. */
  status: string;
  held?: boolean;
  destination?: string;
  serialNumber?: string | null;
  /** Why it failed. */
  statusText?: string | null;
  customerRefunded?: boolean;
  /** It failed, and the customer's money is still to be given back. */
  needsCustomerRefund?: boolean;
}

/** A sale as the backend recorded it. */
export interface PosOrder {
  id: string;
  code: string;
  /** ISO time. */
  createdAt?: string;
  orderNo?: string | null;
  payment?: string | null;
  /** What a failed digital product gave back to the customer. */
  refundedAmount?: number | string | null;
  subtotal?: number | string;
  discountAmount?: number | string;
  taxAmount?: number | string;
  taxRate?: number | string | null;
  shippingCost?: number | string;
  total?: number | string;
  courierName?: string | null;
  recipientName?: string | null;
  recipientPhone?: string | null;
  shippingAddress?: string | null;
  ppob?: PpobTransaction | null;
  items?: (SaleOrderItem & { ppob?: PpobTransaction | null })[];
}

/** What the cashier reads is kept under these. */
export const POS_KEYS = {
  products: ['pos', 'products'],
  bundles: ['pos', 'bundles'],
  categories: ['pos', 'categories'],
  pricing: ['pos', 'pricing'],
  delivery: ['pos', 'delivery'],
  heldBills: ['held-bills'],
  ppobCatalog: ['ppob-pos-catalog'],
  soldPpob: ['pos-order-ppob'],
};

export const posApi = {
  getProducts: ({ pageSize = 100, ...params }: { pageSize?: number; [name: string]: unknown } = {}) =>
    apiFetch<PagedList<PosProduct>>(`/products${qs({ ...params, status: 'active', limit: pageSize })}`),
  getPosProducts: () => apiFetch<PosProduct[]>('/products/pos'),
  getCategories: () => apiFetch<PosCategory[] | PagedList<PosCategory>>('/categories'),
  getPosPricing: () => apiFetch<PosPricing>('/discounts/pos-pricing'),
  getPosBundles: () => apiFetch<PosBundle[]>('/bundles/pos'),

  getOrder: (id: string) => apiFetch<PosOrder>(`/orders/${encodeURIComponent(id)}`),
  ppobRefund: (id: string) =>
    sendOnce<{ amount: number }>('POST', `/orders/${encodeURIComponent(id)}/ppob-refund`, {}),
};
