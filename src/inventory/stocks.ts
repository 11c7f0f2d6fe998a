import { asPage } from '#core/allPages.ts';
import { apiFetch, type PagedList, qs } from '#core/api.ts';
import { type RawMaterial, rawMaterialsApi, readRawMaterials } from '#inventory/rawMaterials.ts';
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
  allowNegativeStock?: boolean;
  /** The stock is kept for each variant. */
  hasVariants?: boolean;
  variants?: StockVariant[];
  updatedAt?: string;
  reorder?: Reorder;
  /** A raw material, which has a unit and neither article number nor variants. */
  kind?: 'raw';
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

export const stockApi = {
  list: async (params: StockListParams = {}) =>
    asPage(await apiFetch<StockItem[] | PagedList<StockItem>>(`/inventory/stock${qs({ ...params })}`)),
  adjust: (productId: string, change: StockAdjustment) =>
    sendOnce('PUT', `/inventory/stock/${encodeURIComponent(productId)}/adjust`, change),
  /** `shownAt` is the list that shows it. */
  transfer: (transfer: StockTransfer, shownAt: string) =>
    sendOnce('POST', '/inventory/stock/transfer', transfer, shownAt),
};

/**
 * Whether something runs out; the minimum itself counts. What may be sold below zero does so only where the shop
 * keeps a minimum of it.
 */
export const isLow = ({
  stock,
  minStock,
  allowNegativeStock,
}: Pick<StockItem, 'stock' | 'minStock' | 'allowNegativeStock'>) =>
  stock <= minStock && (minStock > 0 || !allowNegativeStock);

export const variantName = ({ variantValues, sku }: StockVariant) =>
  variantValues.map(({ value }) => value).join(' · ') || sku || '';

/** What a dialog is about: "Es Teh Manis · Kecil". */
export const itemLabel = ({ name }: Pick<StockItem, 'name'>, variant?: StockVariant) =>
  [name, variant && variantName(variant)].filter(Boolean).join(' · ');

const rawMaterialToStockItem = ({ id, name, stock, minStock, unit, updatedAt }: RawMaterial): StockItem => ({
  id,
  name,
  stock,
  minStock,
  kind: 'raw',
  unit,
  updatedAt,
});

/** The stock of raw materials, in the shape that products have. */
export async function listMaterialStock(params: StockListParams): Promise<PagedList<StockItem>> {
  const { lowStock, page = 1, limit = 25, ...asked } = params;
  if (!lowStock) {
    const { data, meta } = await rawMaterialsApi.list({ ...asked, page, limit });
    return { data: data.map(rawMaterialToStockItem), meta };
  }
  // The backend can't be asked which materials run out.
  const low = (await readRawMaterials(asked)).filter(isLow);
  const meta = { total: low.length, page, limit, totalPages: Math.ceil(low.length / limit) };
  return { data: low.slice((page - 1) * limit, page * limit).map(rawMaterialToStockItem), meta };
}
