import { useQuery } from '@tanstack/react-query';
import { CATEGORIES_KEY, type Category, type CategoryInput, categoriesApi } from '#catalog/categories.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type DeviceList, queuedWrites } from '#offline/deviceList.ts';
import { readList } from '#offline/readList.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { commonOrder } from '#ui/lists/commonSorts.ts';

const TEXTS = {
  id: {
    ditambahkan: 'Kategori berhasil ditambahkan',
    diperbarui: 'Kategori berhasil diperbarui',
    dihapus: 'Kategori berhasil dihapus',
  },
  en: {
    ditambahkan: 'Category added successfully',
    diperbarui: 'Category updated successfully',
    dihapus: 'Category deleted successfully',
  },
} satisfies TextDictionary;

const CATEGORIES: DeviceList<Category, CategoryInput> = {
  entity: 'category',
  provisional: (body) => ({ parentId: null, ...body }),
};

/** Every category, newest first, also without a network. */
export const readCategories = () => readList(CATEGORIES, {}, () => categoriesApi.list({ sort: 'newest' }));

const NO_CATEGORIES: Category[] = [];
const byName = (categories: Category[]) => categories.toSorted(commonOrder['name-asc']);

/** Every category by name, to choose from; empty while there is none to show. */
export function useCategories() {
  const query = useQuery({
    queryKey: CATEGORIES_KEY,
    queryFn: readCategories,
    select: byName,
    networkMode: 'always',
  });
  return { categories: query.data ?? NO_CATEGORIES, query };
}

/** Adds, changes and removes categories. */
export function useCategoryWrites() {
  const t = useT(TEXTS);
  return useRecordWrites({
    key: CATEGORIES_KEY,
    ...queuedWrites(CATEGORIES),
    remove: categoriesApi.remove,
    done: { created: t('ditambahkan'), updated: t('diperbarui'), removed: t('dihapus') },
  });
}
