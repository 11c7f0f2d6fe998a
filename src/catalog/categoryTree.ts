export interface CategoryEntry {
  id: string;
  name: string;
}

export type CategoryBranch<Entry extends CategoryEntry = CategoryEntry> = Entry & { children: Entry[] };

/** Stands for every category where one is chosen. */
export const ALL_CATEGORIES = '';

/** Two levels: top categories with their children. One whose parent is gone is a top category. */
export function categoryTree<Entry extends CategoryEntry & { parentId?: string | null }>(
  categories: readonly Entry[],
): CategoryBranch<Entry>[] {
  const ids = new Set(categories.map(({ id }) => id));
  return categories
    .filter(({ parentId }) => !parentId || !ids.has(parentId))
    .map((top) => ({ ...top, children: categories.filter(({ parentId }) => parentId === top.id) }));
}
