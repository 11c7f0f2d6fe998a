import { apiFetch, qs } from '#core/api.ts';

/** A group of products. Top-level categories may have sub-categories, and those have none. */
export interface Category {
  id: string;
  name: string;
  /** The top-level category that it belongs to; empty for one of those. */
  parentId?: string | null;
}

export interface CategoryListParams {
  search?: string;
  sort?: string;
}

export const categoriesApi = {
  list: (params: CategoryListParams = {}) => apiFetch<Category[]>(`/categories${qs({ ...params })}`),
};
