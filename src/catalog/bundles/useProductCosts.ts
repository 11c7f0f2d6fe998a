import { useQueries } from '@tanstack/react-query';
import { PRODUCTS_KEY, productsApi } from '#catalog/products.ts';
import { toNumber } from '#core/money.ts';

/** What each product costs the shop, by its id; nothing until all of them are known. */
export function useProductCosts(ids: string[]): Record<string, number> | undefined {
  return useQueries({
    queries: ids.map((id) => ({
      queryKey: [...PRODUCTS_KEY, 'cost', id],
      queryFn: async () => toNumber((await productsApi.get(id)).costPrice),
    })),
    combine: (answers) =>
      answers.every(({ isSuccess }) => isSuccess)
        ? Object.fromEntries(answers.map(({ data = 0 }, index) => [ids[index]!, data]))
        : undefined,
  });
}
