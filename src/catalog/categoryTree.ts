export interface CategoryEntry {
  id: string;
  name: string;
}

export interface CategoryBranch extends CategoryEntry {
  children: CategoryEntry[];
}

/** Stands for every category where one is chosen. */
export const ALL_CATEGORIES = '';

/** Two levels: top categories with their children. One whose parent is gone is a top category. */
export function categoryTree(
  categories: readonly (CategoryEntry & { parentId?: string | null })[],
): CategoryBranch[] {
  const ids = new Set(categories.map(({ id }) => id));
  const isTop = ({ parentId }: { parentId?: string | null }) => !parentId || !ids.has(parentId);
  return categories.filter(isTop).map(({ id, name }) => ({
    id,
    name,
    children: categories
      .filter(({ parentId }) => parentId === id)
      .map((child) => ({ id: child.id, name: child.name })),
  }));
}
