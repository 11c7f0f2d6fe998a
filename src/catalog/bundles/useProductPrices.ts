import { useQueries } from '@tanstack/react-query';
import { PRODUCTS_KEY, productsApi } from '#catalog/products.ts';
import { toNumber } from '#core/money.ts';

interface ProductPrices {
  price: number;
  /** 0 where the shop hasn't said what it pays. */
  cost: number;
}

/** What each product sells for and costs the shop, by its id, as far as it is known yet. */
export function useProductPrices(ids: string[]): Record<string, ProductPrices | undefined> {
  return useQueries({
    queries: ids.map((id) => ({
      queryKey: [...PRODUCTS_KEY, 'prices', id],
      queryFn: async (): Promise<ProductPrices> => {
        const { price, costPrice } = await productsApi.get(id);
        return { price: toNumber(price), cost: toNumber(costPrice) };
      },
    })),
    combine: (answers) => Object.fromEntries(answers.map(({ data }, index) => [ids[index]!, data])),
  });
}
