import { searchedAmount } from '#core/searchedAmount.ts';

/** What a buyer ordered and paid in one go, of one or several sellers. */
export interface MarketplaceOrderGroup {
  id: string;
  groupNumber: string;
  createdAt: string;
  customer?: { name: string; email?: string };
  /** "unpaid", "pending_confirmation", "paid" or "failed". */
  paymentStatus: string;
  /** Rupiah; the goods of all sellers. */
  subtotal: number;
  shippingCost: number;
  totalAmount: number;
  recipientName?: string;
  phone?: string;
  address?: string;
  city?: string;
  province?: string;
  postalCode?: string;
  /** The buyer's picture of the transfer. */
  proofImageUrl?: string;
  paymentMethodDetail?: { bankName: string; accountNo?: string };
  orders: MarketplaceSubOrder[];
}

/** One seller's part of it. */
export interface MarketplaceSubOrder {
  id: string;
  storeName?: string;
  /** "pending", "processing", "shipped", "delivered" or "cancelled". */
  status: string;
  items: { id: string; name: string; qty: number; subtotal: number }[];
  subtotal: number;
  /** The seller bills the shipping after the order. */
  shippingPending: boolean;
  /** None until the seller has billed it, then "menunggu_bayar", "pending_confirmation" or "lunas". */
  shippingBillStatus?: string | null;
  shippingBillAmount?: number;
  shippingBillProofUrl?: string;
}

export const ORDER_GROUPS_KEY = ['admin-mart-orders'];
export const PENDING_PAYMENTS_KEY = ['admin-mart-pending-payments'];

export const buyerOf = ({ customer }: MarketplaceOrderGroup): string => customer?.name || '–';

export const storesOf = ({ orders }: MarketplaceOrderGroup): string =>
  orders.map(({ storeName }) => storeName || '–').join(', ');

/** What a search finds an order by: its number, its buyer and its sellers, and what the bank says was paid. */
export const searchTextOf = ({ groupNumber, customer, orders, totalAmount }: MarketplaceOrderGroup): string =>
  [
    groupNumber,
    customer?.name,
    ...orders.map(({ storeName }) => storeName),
    searchedAmount(totalAmount),
  ].join('\n');
