import { expect, test } from 'vitest';
import { meetsTarget, portionOf } from '#kitchen/menus/nutrition.ts';
import type { SppgIngredient } from '#kitchen/sppgRecords.ts';

const ingredient = (
  id: string,
  costPrice: number,
  kcalPerUnit: number | null,
  proteinPerUnit: number | null,
) =>
  ({
    id,
    name: id,
    unit: 'kg',
    stock: 0,
    minStock: 0,
    costPrice,
    kcalPerUnit,
    proteinPerUnit,
  }) as SppgIngredient;

const PANTRY = [
  ingredient('chicken', 12_000, 1300, 27),
  ingredient('rice', 12_800, 3600, 68),
  ingredient('salt', 5000, null, null),
];

test('a portion adds up what its recipe takes, without the dust of fractions', () => {
  expect(portionOf([{ bahanId: 'chicken', qtyPerPortion: 0.5 }], PANTRY)).toEqual({
    cost: 6000,
    kcal: 650,
    protein: 13.5,
  });
  const lines = [
    { bahanId: 'rice', qtyPerPortion: 0.15 },
    { bahanId: 'salt', qtyPerPortion: 0.002 },
    { bahanId: 'gone', qtyPerPortion: 3 },
    { bahanId: '', qtyPerPortion: 1 },
  ];
  expect(portionOf(lines, PANTRY)).toEqual({ cost: 1930, kcal: 540, protein: 10.2 });
});

test.each([
  [500, 12, 'SD', true],
  [500, 11.9, 'SD', false],
  [499.9, 12, 'SD', false],
  [650, 13.5, 'SMP', false],
  [650, 13.5, '', undefined],
  [650, 13.5, 'LANSIA', undefined],
])('%d kcal and %d g protein for "%s": %s', (kcal, protein, group, met) => {
  expect(meetsTarget({ kcal, protein }, group)).toBe(met);
});
