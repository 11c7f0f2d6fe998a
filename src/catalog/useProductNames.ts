import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { productsApi } from '#catalog/products.ts';

/** Most shops get every name with this one page. */
const FIRST_PAGE = { limit: 200, sort: 'name-asc' };

async function readNames(ids: readonly string[]): Promise<Record<string, string>> {
  const { data } = await productsApi.list(FIRST_PAGE);
  const names = new Map(data.map(({ id, name }) => [id, name]));
  const others = ids.filter((id) => !names.has(id));
  const answers = await Promise.allSettled(others.map(productsApi.get));
  for (const answer of answers)
    if (answer.status === 'fulfilled') names.set(answer.value.id, answer.value.name);
  return Object.fromEntries(names);
}

/** The names of products that a record knows by id alone. `isLoading` ends with what could be found. */
export function useProductNames(ids: readonly string[]) {
  const { data, isLoading } = useQuery({
    queryKey: ['product-names', ids],
    queryFn: () => readNames(ids),
    enabled: ids.length > 0,
    staleTime: Number.POSITIVE_INFINITY,
    // Names that are known already don't go while others are looked up.
    placeholderData: keepPreviousData,
  });
  return { names: data ?? {}, isLoading };
}
