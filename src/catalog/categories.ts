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

/** Each top-level category followed by its sub-categories, and then those whose parent is unknown. */
export function inTreeOrder(categories: readonly Category[]): Category[] {
  const tops = categories.filter(({ parentId }) => !parentId);
  const tree = tops.flatMap((top) => [top, ...categories.filter(({ parentId }) => parentId === top.id)]);
  const placed = new Set(tree);
  return [...tree, ...categories.filter((category) => !placed.has(category))];
}
