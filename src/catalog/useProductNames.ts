import { useQuery } from '@tanstack/react-query';
import { productsApi } from '#catalog/products.ts';
import { ApiError } from '#core/api.ts';

/** Most shops get every name with this one page. */
const FIRST_PAGE = { limit: 200, sort: 'name-asc' };

const KEY = 'product-names';
const KEPT = { staleTime: Number.POSITIVE_INFINITY };

/**
 * The names of products that a record knows by id alone. `isLoading` ends with what could be found; `isGone`
 * tells those that were deleted.
 */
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
  const others = useQuery({
    ...KEPT,
    queryKey: [KEY, ...missing],
    queryFn: async () => Object.fromEntries(await Promise.all(missing.map(nameOf))),
    retry: false,
    enabled: missing.length > 0,
  });
  const found: Record<string, string | null | undefined> = { ...first.data, ...others.data };
  return {
    names: Object.fromEntries(Object.entries(found).filter((entry): entry is [string, string] => !!entry[1])),
    isLoading: first.isLoading || others.isLoading,
    isGone: (id: string) => found[id] === null,
  };
}

/** No name for a product that was deleted, and none that is known for one that the user may not see. */
async function nameOf(id: string): Promise<[id: string, name: string | null | undefined]> {
  try {
    return [id, (await productsApi.get(id)).name];
  } catch (failure) {
    if (failure instanceof ApiError) return [id, failure.status === 404 ? null : undefined];
    throw failure;
  }
}
