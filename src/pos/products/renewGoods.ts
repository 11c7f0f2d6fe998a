import type { QueryClient } from '@tanstack/react-query';
import { apiFetch, isNotFound, recordPath } from '#core/api.ts';
import { cacheSet } from '#offline/browserDb.ts';
import { isSoldHere, POS_PRODUCTS } from '#offline/offlineRecords.ts';
import { currentScope } from '#offline/scope.ts';
import type { CartItem } from '#pos/cart/cart.ts';
import { POS_KEYS, type PosBundle, type PosProduct } from '#pos/posApi.ts';

/** So many more requests would hold up the next sale. */
const MOST_AT_ONCE = 30;

/** Null when it was deleted, and nothing when it can't be read. */
async function readNow(id: string): Promise<PosProduct | null | undefined> {
  try {
    return await apiFetch<PosProduct>(recordPath('/products', id));
  } catch (failure) {
    return isNotFound(failure) ? null : undefined;
  }
}

/**
 * Reads the goods of a cart anew, and them alone: the whole list of a large shop weighs megabytes. It
 * keeps its age, and the device's copy follows. What was deleted goes; what can't be read stays as it was.
 */
export async function renewGoods(
  queryClient: QueryClient,
  lines: readonly Pick<CartItem, 'productId' | 'bundleId'>[],
): Promise<void> {
  const scope = currentScope();
  const bundles = queryClient.getQueryData<PosBundle[]>(POS_KEYS.bundles) ?? [];
  const known = new Set(queryClient.getQueryData<PosProduct[]>(POS_KEYS.products)?.map(({ id }) => id));
  const goods = lines.flatMap(({ productId, bundleId }) =>
    bundleId ? (bundles.find(({ id }) => id === bundleId)?.items ?? []) : [{ productId }],
  );
  const ids = [...new Set(goods.map(({ productId }) => productId))].filter((id) => known.has(id));
  if (ids.length > MOST_AT_ONCE) return queryClient.invalidateQueries({ queryKey: POS_KEYS.products });

  const answers = await Promise.all(ids.map(async (id) => [id, await readNow(id)] as const));
  const fresh = new Map(answers.filter(([, product]) => product !== undefined));
  if (fresh.size === 0 || currentScope() !== scope) return;
  const products = queryClient.setQueryData<PosProduct[]>(
    POS_KEYS.products,
    (list) =>
      list
        ?.flatMap((product) => (fresh.has(product.id) ? (fresh.get(product.id) ?? []) : product))
        .filter(isSoldHere),
    { updatedAt: queryClient.getQueryState(POS_KEYS.products)?.dataUpdatedAt },
  );
  if (products) await cacheSet(POS_PRODUCTS, products);
}
