import type { PriceRuleInput } from '#promotions/priceRules.ts';

export type SimulatedRule = Pick<
  PriceRuleInput,
  'adjustType' | 'adjustValue' | 'direction' | 'maxDelta' | 'floorAmount' | 'ceilingAmount'
>;

function adjusted(base: number, { adjustType, adjustValue, direction }: SimulatedRule): number {
  const sign = direction === 'discount' ? -1 : 1;
  if (adjustType === 'percent') return base + (adjustValue / 100) * base * sign;
  if (adjustType === 'nominal') return base + sign * adjustValue;
  if (adjustType === 'multiplier') return base * adjustValue;
  return adjustType === 'override' ? adjustValue : base;
}

/**
 * What one rule alone makes of a price, in whole rupiah. The backend works out the shop's real prices;
 * it knows the product's cost, which this doesn't.
 */
export function simulatePriceRule(base: number, rule: SimulatedRule): number {
  const { maxDelta, floorAmount, ceilingAmount } = rule;
  let price = adjusted(base, rule);
  if (maxDelta && maxDelta > 0 && Math.abs(price - base) > maxDelta)
    price = base + Math.sign(price - base) * maxDelta;
  if (floorAmount && floorAmount > 0) price = Math.max(price, floorAmount);
  if (ceilingAmount && ceilingAmount > 0) price = Math.min(price, ceilingAmount);
  return Math.max(0, Math.round(price));
}
