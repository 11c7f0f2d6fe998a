import { expect, it } from 'vitest';
import { type SimulatedRule, simulatePriceRule } from '#promotions/simulatePriceRule.ts';

const PLAIN: SimulatedRule = {
  adjustType: 'percent',
  adjustValue: 0,
  direction: 'surcharge',
  maxDelta: null,
  floorAmount: null,
  ceilingAmount: null,
};
const down = { direction: 'discount' } as const;
const nominal = (adjustValue: number) => ({ adjustType: 'nominal', adjustValue }) as const;
const times = (adjustValue: number) => ({ adjustType: 'multiplier', adjustValue }) as const;
const fixed = (adjustValue: number) => ({ adjustType: 'override', adjustValue }) as const;

it.each<[number, Partial<SimulatedRule>, number]>([
  [10_000, {}, 10_000],
  [10_000, { adjustValue: 20 }, 12_000],
  [10_000, { adjustValue: 15, ...down }, 8500],
  [10_000, { ...nominal(2500), ...down }, 7500],
  [10_000, { ...times(1.5), maxDelta: 3000 }, 13_000],
  [10_000, { adjustValue: 30, ...down, maxDelta: 2000 }, 8000],
  [10_000, { ...fixed(8000), floorAmount: 9000 }, 9000],
  [10_000, { adjustValue: 50, ceilingAmount: 12_000 }, 12_000],
  // The ceiling has the last word.
  [10_000, { floorAmount: 12_000, ceilingAmount: 11_000 }, 11_000],
  [10_000, { adjustValue: 150, ...down }, 0],
  [1005, { adjustValue: 10, ...down }, 905],
  [0, fixed(5000), 5000],
])('a price of %i with %j becomes %i', (base, rule, expected) => {
  expect(simulatePriceRule(base, { ...PLAIN, ...rule })).toBe(expected);
});
