import { expect, test } from 'vitest';
import { costOf, needsOf } from '#kitchen/production/productionCost.ts';
import type { SppgIngredient, SppgMenuItem } from '#kitchen/sppgRecords.ts';

const line = (id: string, qtyPerPortion: number, stock: number, costPrice: number): SppgMenuItem => ({
  bahanId: id,
  qtyPerPortion,
  unit: 'kg',
  bahan: { id, name: id, unit: 'kg', stock, costPrice } as SppgIngredient,
});
const SETTINGS = { ceilingPerPortion: 15_000, opsPerPortion: 3000, facilityPerPortion: 2000 };

test('3,000 portions of 0,15 kg take 450 kg, and a stock of just that is enough', () => {
  const [rice, meat] = needsOf(
    { items: [line('rice', 0.15, 450, 12_800), line('meat', 0.07, 209.9, 100_000)] },
    3000,
  );
  expect(rice).toMatchObject({ qty: 450, cost: 5_760_000, isShort: false });
  expect(meat).toMatchObject({ qty: 210, isShort: true });
});

test('an ingredient that stands twice in a recipe is needed in full', () => {
  const needs = needsOf({ items: [line('oil', 0.01, 15, 17_500), line('oil', 0.01, 15, 17_500)] }, 1000);
  expect(needs).toEqual([expect.objectContaining({ qty: 20, cost: 350_000, isShort: true })]);
});

test.each([
  [10_000, false],
  [10_000.01, true],
])('with ingredients for %d a portion, being over the ceiling is %s', (price, isOver) => {
  const needs = needsOf({ items: [line('meal', 1, 500, price)] }, 100);
  expect(costOf(needs, 100, SETTINGS).isOver).toBe(isOver);
});

test('no portions cost nothing each', () => {
  expect(costOf([], 0, SETTINGS)).toMatchObject({ total: 0, perPortion: 0, isOver: false });
});
