import { PRODUCTS_KEY, type ProductListParams } from '#catalog/products.ts';
import { listProducts } from '#catalog/useProducts.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

/** The products as a screen searches, filters and pages them. */
export function useProductList() {
  return usePagedList({
    key: PRODUCTS_KEY,
    params: ({ search, sort, filters, page, limit }): ProductListParams => ({
      search,
      sort,
      ...filters,
      page,
      limit,
    }),
    pages: listProducts,
    filters: { categoryId: '', status: '', isOnline: '' },
  });
}
