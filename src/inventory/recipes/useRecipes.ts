import { readAllPages } from '#core/allPages.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { RECIPES_KEY, recipesApi } from '#inventory/recipes/recipes.ts';
import { onLatest } from '#ui/forms/onLatest.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    ditambahkan: 'Resep berhasil ditambahkan',
    diperbarui: 'Resep berhasil diperbarui',
    dihapus: 'Resep berhasil dihapus',
  },
  en: {
    ditambahkan: 'Recipe added successfully',
    diperbarui: 'Recipe updated successfully',
    dihapus: 'Recipe deleted successfully',
  },
} satisfies TextDictionary;

/** The recipes as the screen searches and pages them. */
export function useRecipes() {
  return usePagedList({
    key: RECIPES_KEY,
    params: ({ sort }) => ({ sort }),
    all: ({ sort }) => readAllPages((page) => recipesApi.list({ sort, page, limit: 500 })),
    searchIn: ({ product, productId }) => product?.name || productId,
  });
}

export function useRecipeWrites() {
  const t = useT(TEXTS);
  return useRecordWrites({
    key: RECIPES_KEY,
    create: recipesApi.create,
    update: recipesApi.update,
    whole: onLatest(recipesApi.get, {
      inputOf: ({ ingredients, ...recipe }) => ({
        ...recipe,
        ingredients: ingredients.map(({ rawMaterialId, qty, unit }) => ({ rawMaterialId, qty, unit })),
      }),
    }),
    remove: recipesApi.remove,
    done: { created: t('ditambahkan'), updated: t('diperbarui'), removed: t('dihapus') },
  });
}
