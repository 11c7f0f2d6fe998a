import { useQueries, useQuery } from '@tanstack/react-query';
import { productsApi } from '#catalog/products.ts';

/** Most shops get every name with this one page. */
const FIRST_PAGE = { limit: 200, sort: 'name-asc' };

const KEY = 'product-names';
const KEPT = { staleTime: Number.POSITIVE_INFINITY };

/** The names of products that a record knows by id alone. `isLoading` ends with what could be found. */
export function useProductNames(ids: readonly string[]) {
  const first = useQuery({
    ...KEPT,
    queryKey: [KEY],
    queryFn: async () => {
      const { data } = await productsApi.list(FIRST_PAGE);
      return Object.fromEntries(data.map(({ id, name }) => [id, name]));
    },
    enabled: ids.length > 0,
  });
  const missing = first.isLoading ? [] : ids.filter((id) => !Object.hasOwn(first.data ?? {}, id));
  const others = useQueries({
    queries: missing.map((id) => ({
      ...KEPT,
      queryKey: [KEY, id],
      queryFn: async () => (await productsApi.get(id)).name,
      retry: false,
    })),
  });
  const found = missing.flatMap((id, at) => (others[at]?.data ? [[id, others[at].data]] : []));
  const names: Record<string, string> = { ...first.data, ...Object.fromEntries(found) };
  return { names, isLoading: first.isLoading || others.some((one) => one.isLoading) };
}
