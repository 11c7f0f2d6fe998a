import { expect, it } from 'vitest';
import {
  EMPTY_WINDOW,
  type PriceRuleFormState,
  priceRuleFormOf,
  priceRuleInputOf,
  priceRuleProblem,
} from '#promotions/priceRuleEntries.ts';

const filled: PriceRuleFormState = { ...priceRuleFormOf(), name: ' Jam sibuk ', percent: 20 };
const inputOf = (changed: Partial<PriceRuleFormState>) => priceRuleInputOf({ ...filled, ...changed }, []);

it('a limit that is switched on without an amount is no limit', () => {
  const limits = { hasCeiling: true, hasMaxDelta: true, floorMode: 'amount' } as const;
  expect(inputOf(limits)).toMatchObject({ ceilingAmount: null, maxDelta: null, floorAmount: null });
  expect(inputOf({ ...limits, ceiling: 9000, maxDelta: 500, floor: 100 })).toMatchObject({
    ceilingAmount: 9000,
    maxDelta: 500,
    floorAmount: 100,
  });
});

it('only the conditions in use are kept', () => {
  expect(inputOf({ hasPeriod: true, hasDays: true, hasWindows: true }).conditions).toBeNull();
  const night = { from: '22:00', to: '02:00' };
  const conditions = inputOf({
    hasPeriod: true,
    start: '2027-01-05',
    hasDays: true,
    days: [1, 0],
    hasWindows: true,
    windows: [EMPTY_WINDOW, night],
    hasStock: true,
    stockOp: 'lte',
    stock: 0,
  }).conditions;
  expect(conditions).toEqual({
    dateRange: { start: '2027-01-05' },
    daysOfWeek: [0, 1],
    timeWindows: [night],
    stock: { op: 'lte', value: 0 },
  });
});

it('a direction belongs to percentages and amounts alone', () => {
  expect(inputOf({ direction: 'discount' }).direction).toBe('discount');
  const multiplied = inputOf({ direction: 'discount', adjustType: 'multiplier', multiplier: 1.5 });
  expect(multiplied).toMatchObject({ direction: 'surcharge', adjustValue: 1.5 });
});

it('a stored rule comes back from the form unchanged', () => {
  const rule = inputOf({ hasDays: true, days: [5], hasCeiling: true, ceiling: 30_000, isActive: false });
  expect(priceRuleInputOf(priceRuleFormOf({ ...rule, id: 'r1' }), [])).toEqual(rule);
});

it.each<[Partial<PriceRuleFormState>, string | undefined]>([
  [{}, undefined],
  [{ name: ' ', percent: null }, 'errNama'],
  [{ percent: null }, 'errNilai'],
  [{ covers: { scope: 'category', categoryIds: [], productIds: ['p'] } }, 'errKategori'],
  [{ hasStock: true }, 'errStok'],
  [{ hasWindows: true, windows: [{ from: '08:00', to: '' }] }, 'errJam'],
])('with %j the form says %s', (changed, problem) => {
  expect(priceRuleProblem({ ...filled, ...changed })?.text).toBe(problem);
});
