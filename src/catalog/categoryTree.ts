export interface CategoryEntry {
  id: string;
  name: string;
}

export interface CategoryNode extends CategoryEntry {
  parentId?: string | null;
}

export type CategoryBranch<Entry extends CategoryEntry = CategoryEntry> = Entry & { children: Entry[] };

/** Stands for every category where one is chosen. */
export const ALL_CATEGORIES = '';

/** Two levels: top categories with their children. One whose parent is gone is a top category. */
export function categoryTree<Entry extends CategoryNode>(
  categories: readonly Entry[],
): CategoryBranch<Entry>[] {
  const ids = new Set(categories.map(({ id }) => id));
  return categories
    .filter(({ parentId }) => !parentId || !ids.has(parentId))
    .map((top) => ({ ...top, children: categories.filter(({ parentId }) => parentId === top.id) }));
}

export interface NestedCategory extends CategoryNode {
  children?: NestedCategory[] | null;
}

/** A tree as one list, each category before its sub-categories and only once. */
export function flatCategories(tree: readonly NestedCategory[]): CategoryNode[] {
  const flat = new Map<string, CategoryNode>();
  for (const node of tree.flatMap((top) => [top, ...flatCategories(top.children ?? [])]))
    if (!flat.has(node.id)) flat.set(node.id, node);
  return [...flat.values()];
}
