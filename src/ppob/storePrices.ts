import type { PpobProduct } from '#ppob/ppobStore.ts';

/** What the store earns at least with a rounded price. */
const LEAST_MARGIN = 500;
const ROUND_TO = 1000;

/** The next full thousand that leaves a margin. */
export function roundUpSellPrice(cost: number): number {
  return Math.ceil((Math.round(cost) + LEAST_MARGIN) / ROUND_TO) * ROUND_TO;
}

/** What the cheapest product on sale takes from the tokens; undefined while nothing is sold. */
export function cheapestCost(products: PpobProduct[]): number | undefined {
  const costs = products.filter(({ enabled }) => enabled).map(({ cost }) => cost);
  return costs.length > 0 ? costs.reduce((least, cost) => Math.min(least, cost)) : undefined;
}
