/** How the marketplace sold over some days. All amounts are rupiah. */
export interface MarketplaceReport {
  /** The goods of paid orders, without shipping. */
  gmv: number;
  orders: number;
  avgOrderValue: number;
  /** Without what refunds took from it. */
  commission: number;
  refund: { amount: number; count: number };
  voucherDiscount: number;
  /** Each date as it is shown. */
  perDay: { date: string; gmv: number; orders: number }[];
  topSellers: { storeId: string; name: string; gmv: number; orders: number }[];
  topCategories: { id: string; name: string; gmv: number; orders: number }[];
  /** How many orders stand where. */
  byStatus: Record<string, number>;
}

export const MART_REPORT_KEY = ['mart-report'];
