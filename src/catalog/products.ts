import { apiFetch, type PagedList, qs } from '#core/api.ts';

export interface Product {
  id: string;
  name: string;
  sku?: string | null;
  /** What one costs the customer, in rupiah. */
  price: number;
  categoryId?: string | null;
}

export interface ProductListParams {
  search?: string;
  sort?: string;
  categoryId?: string;
  status?: string;
  page?: number;
  limit?: number;
}

export const productsApi = {
  list: (params: ProductListParams = {}) => apiFetch<PagedList<Product>>(`/products${qs({ ...params })}`),
  get: (id: string) => apiFetch<Product>(`/products/${encodeURIComponent(id)}`),
};
