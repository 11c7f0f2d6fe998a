import type { Category } from '#catalog/categories.ts';

/**
 * A product carries the one category it is filed in, and the cashier compares just that. So who chooses
 * a top-level category means its sub-categories too, and they are kept with it.
 */
export function toggleCategory(
  ids: readonly string[],
  id: string,
  categories: readonly Category[],
): string[] {
  const family = new Set([id, ...categories.filter(({ parentId }) => parentId === id).map((one) => one.id)]);
  const others = ids.filter((one) => !family.has(one));
  if (!ids.includes(id)) return [...others, ...family];
  // A top-level category stands for all that is in it, and would bring this one back.
  const parent = categories.find((one) => one.id === id)?.parentId;
  return others.filter((one) => one !== parent);
}

/** The sub-categories that were added after the choice was saved belong to it as well. */
export function withSubcategories(ids: readonly string[], categories: readonly Category[]): string[] {
  const added = categories.filter(({ parentId }) => parentId && ids.includes(parentId)).map(({ id }) => id);
  return [...new Set([...ids, ...added])];
}

/** What the user chose: a sub-category that came with its top-level category doesn't count. */
export function chosenCategories(ids: readonly string[], categories: readonly Category[]): string[] {
  const parents = new Map(categories.map(({ id, parentId }) => [id, parentId]));
  return ids.filter((id) => !ids.includes(parents.get(id) ?? ''));
}
