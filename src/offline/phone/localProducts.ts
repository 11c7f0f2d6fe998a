import type { PageMeta } from '#core/api.ts';
import { engineOrNull } from '#offline/phone/engine.ts';

/** The product as the backend's feed sends it; these are the fields that the phone itself reads. */
export interface LocalProduct {
  id: string;
  name: string;
  sku?: string | null;
  barcode?: string | null;
  categoryId?: string | null;
  status?: string;
  price: number;
  stock?: number | null;
  updatedAt?: string;
  [field: string]: unknown;
}

const SORTS: Record<string, { column: string; dir: 'asc' | 'desc' }> = {
  newest: { column: 'updated_at', dir: 'desc' },
  oldest: { column: 'updated_at', dir: 'asc' },
  'price-asc': { column: 'price', dir: 'asc' },
  'price-desc': { column: 'price', dir: 'desc' },
  'name-asc': { column: 'name', dir: 'asc' },
  'name-desc': { column: 'name', dir: 'desc' },
};

export interface LocalProductQuery {
  search?: string;
  categoryIds?: string[];
  status?: string;
  sort?: string;
  page?: number;
  limit?: number;
}

/** A page of the phone's own products, or null when it has none for this outlet. */
export async function queryLocalProducts(
  query: LocalProductQuery = {},
): Promise<{ data: LocalProduct[]; meta: PageMeta } | null> {
  const engine = await engineOrNull();
  const table = engine?.projections.products;
  if (!engine || !table || !(await engine.holdsCurrentPlace())) return null;
  const { search, categoryIds = [], status, sort, page, limit } = query;
  return table.query({
    search,
    filters: { ...(categoryIds.length > 0 && { category_id: categoryIds }), ...(status && { status }) },
    sort: sort ? SORTS[sort] : undefined,
    page,
    limit,
  });
}
