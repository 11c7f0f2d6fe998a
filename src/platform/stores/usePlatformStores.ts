import { useQuery } from '@tanstack/react-query';
import { PLATFORM_STORES_KEY, platformApi } from '#platform/platform.ts';
import type { StoreQuery } from '#platform/stores/platformStore.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

interface Asked {
  search: string;
  sort: string;
  filters: Record<'status' | 'city' | 'brand', string>;
}

const queryOf = ({ search, sort, filters: { status, city, brand } }: Asked): StoreQuery => ({
  search: search.trim(),
  isActive: status === '' ? undefined : status === 'active',
  city,
  clientId: brand,
  sort: sort as StoreQuery['sort'],
});

/** All stores of the platform in pages, with what they are filtered by. */
export function usePlatformStores() {
  const list = usePagedList({
    key: PLATFORM_STORES_KEY,
    filters: { status: '', city: '', brand: '' },
    pageSize: 20,
    params: ({ page, limit, ...asked }) => ({ ...queryOf(asked), page, pageSize: limit }),
    pages: platformApi.listStores,
  });
  const brands = useQuery({
    queryKey: [...PLATFORM_STORES_KEY, 'by-brand'],
    queryFn: platformApi.storesByBrand,
    staleTime: 60_000,
  });
  const cities = useQuery({
    queryKey: [...PLATFORM_STORES_KEY, 'cities'],
    queryFn: platformApi.listStoreCities,
    staleTime: 300_000,
  });
  return {
    list,
    brands,
    cities: cities.data ?? [],
    /** What the list is asked for, without its pages. */
    query: queryOf({ ...list, search: list.askedSearch }),
  };
}
