import { searchedAmount } from '#core/searchedAmount.ts';

export type PaymentStatus = 'unpaid' | 'pending_confirmation' | 'paid' | 'failed';
export type SubOrderStatus = 'pending' | 'processing' | 'shipped' | 'delivered' | 'cancelled';

/** What a buyer ordered and paid in one go, of one or several sellers. */
export interface MarketplaceOrderGroup {
  id: string;
  groupNumber: string;
  createdAt: string;
  customer?: { name: string; email?: string };
  paymentStatus: PaymentStatus;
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
  status: SubOrderStatus;
  items: { id: string; name: string; qty: number; subtotal: number }[];
  subtotal: number;
  /** The seller bills the shipping after the order. */
  shippingPending: boolean;
  /** None until the seller has billed it. */
  shippingBillStatus?: 'menunggu_bayar' | 'pending_confirmation' | 'lunas' | null;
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
