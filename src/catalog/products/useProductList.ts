import { PRODUCTS_KEY, type ProductListParams } from '#catalog/products.ts';
import { useCategories } from '#catalog/useCategories.ts';
import { listProducts } from '#catalog/useProducts.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

/** The products as a screen searches, filters and pages them. */
export function useProductList() {
  const { categories } = useCategories();
  return usePagedList({
    key: PRODUCTS_KEY,
    params: ({ search, sort, filters, page, limit }): ProductListParams => ({
      search,
      sort,
      ...filters,
      page,
      limit,
    }),
    pages(params) {
      const { categoryId } = params;
      const subs = categories.filter(({ parentId }) => categoryId && parentId === categoryId);
      return listProducts(params, categoryId ? [categoryId, ...subs.map(({ id }) => id)] : []);
    },
    filters: { categoryId: '', status: '', isOnline: '' },
  });
}
