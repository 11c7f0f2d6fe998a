import { apiFetch, type PagedList, qs } from '#core/api.ts';
import type { RawMaterial } from '#inventory/rawMaterials.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** Null when nothing was sold in four weeks. */
type Reorder = { suggestQty: number | null };

export interface StockVariant {
  id: string;
  sku?: string | null;
  stock: number;
  variantValues: { value: string }[];
  reorder?: Reorder;
}

/** What an outlet has of a product or of a raw material. */
export interface StockItem {
  id: string;
  name: string;
  sku?: string | null;
  stock: number;
  /** Also of each variant. */
  minStock: number;
  /** The stock is kept for each variant. */
  hasVariants?: boolean;
  variants?: StockVariant[];
  updatedAt?: string;
  reorder?: Reorder;
  /** Of a raw material. */
  unit?: string;
}

export interface StockAdjustment {
  /** Signed. */
  qty: number;
  /** Added, taken away, or corrected after counting. */
  type: 'in' | 'out' | 'adjustment';
  reason?: string;
  variantId?: string;
}

export interface StockTransfer {
  productId: string;
  variantId?: string;
  fromOutletId: string;
  toOutletId: string;
  qty: number;
}

export interface StockListParams {
  search?: string;
  sort?: string;
  page?: number;
  limit?: number;
  /** "true" for those that run out. */
  lowStock?: string;
}

export const STOCKS_KEY = ['stocks'];
export const RAW_STOCKS_KEY = ['stocks-raw'];

export const stockApi = {
  list: (params: StockListParams = {}) =>
    apiFetch<PagedList<StockItem>>(`/inventory/stock${qs({ ...params })}`),
  adjust: (productId: string, change: StockAdjustment) =>
    sendOnce('PUT', `/inventory/stock/${encodeURIComponent(productId)}/adjust`, change),
  transfer: (transfer: StockTransfer) => sendOnce('POST', '/inventory/stock/transfer', transfer),
};

/** Whether something runs out; the minimum itself counts. */
export const isLow = (stock: number, minStock: number) => stock <= minStock;

export const variantName = ({ variantValues, sku }: StockVariant) =>
  variantValues.map(({ value }) => value).join(' · ') || sku || '';

export const stockOfMaterial = ({ id, name, stock, minStock, unit, updatedAt }: RawMaterial): StockItem => ({
  id,
  name,
  stock,
  minStock,
  unit,
  updatedAt,
});
