import type { CustomerLevelPrice, WholesaleTier } from '#catalog/products.ts';

// Prices by customer level and by quantity, in the one form in which they are compared and sent.

export const areSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

export const plainLevelPrices = (prices: readonly CustomerLevelPrice[] = []): CustomerLevelPrice[] =>
  prices.map(({ customerLevelId, price }) => ({ customerLevelId, price: Number(price) }));

export const plainTiers = (tiers: readonly WholesaleTier[] = []): WholesaleTier[] =>
  tiers.map(({ minQty, price, levelPrices }) => ({
    minQty: Number(minQty),
    price: Number(price),
    levelPrices: levelPrices ?? {},
  }));

/** A tier without a quantity would hold from the first piece on, and one without a price says nothing. */
export function sellable(tiers: WholesaleTier[]): WholesaleTier[] {
  return tiers
    .map(({ minQty, price, levelPrices }) => ({
      minQty,
      price,
      levelPrices: Object.fromEntries(Object.entries(levelPrices).filter(([, own]) => own > 0)),
    }))
    .filter((tier) => tier.minQty > 0 && (tier.price > 0 || Object.keys(tier.levelPrices).length > 0));
}
