import { useQuery } from '@tanstack/react-query';
import { type Category, categoriesApi } from '#catalog/categories.ts';
import { readList } from '#offline/readList.ts';

const NO_CATEGORIES: Category[] = [];
const QUERY = { sort: 'name-asc' };

/** Every category by name, to choose from; empty while there is none to show. */
export function useAllCategories() {
  const { data, isLoading } = useQuery({
    queryKey: ['categories', QUERY],
    queryFn: () => readList('categories-list', QUERY, () => categoriesApi.list(QUERY)),
  });
  return { categories: data ?? NO_CATEGORIES, isLoading };
}
