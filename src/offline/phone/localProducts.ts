import type { PageMeta } from '#core/api.ts';
import type { LocalProduct } from '#offline/phone/buildEngine.ts';
import { engineOrNull } from '#offline/phone/engine.ts';

const SORTS: Record<string, { column: string; dir: 'asc' | 'desc' }> = {
  newest: { column: 'updated_at', dir: 'desc' },
  oldest: { column: 'updated_at', dir: 'asc' },
  'price-asc': { column: 'price', dir: 'asc' },
  'price-desc': { column: 'price', dir: 'desc' },
  'name-asc': { column: 'name', dir: 'asc' },
  'name-desc': { column: 'name', dir: 'desc' },
};

interface LocalProductQuery {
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
