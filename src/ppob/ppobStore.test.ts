import { expect, it } from 'vitest';
import { type GroupLevel, groupChoices, withoutLowerGroups } from '#ppob/productGroups.ts';
import { roundUpSellPrice } from '#ppob/storePrices.ts';

it.each([
  [0, 1000],
  [9400, 10_000],
  [9500, 10_000],
  [9500.6, 11_000],
  [9700, 11_000],
  [10_000, 11_000],
])('a buy price of %d is sold for %d', (cost, price) => {
  expect(roundUpSellPrice(cost)).toBe(price);
});

it('offers the groups that the chosen ones above leave', () => {
  const levels: GroupLevel<string[]>[] = [0, 1, 2].map((level) => ({
    key: `level${level}`,
    label: '',
    nameOf: (row) => row[level] ?? '',
  }));
  const rows = [
    ['PULSA', 'Tri'],
    ['PULSA', 'Axis', 'Bronet'],
    ['EMONEY', 'BNI', 'TapCash'],
  ];
  expect(groupChoices(levels, rows, {})).toEqual([
    ['EMONEY', 'PULSA'],
    ['Axis', 'BNI', 'Tri'],
    ['Bronet', 'TapCash'],
  ]);
  expect(groupChoices(levels, rows, { level0: 'PULSA', level1: 'Tri' })).toEqual([
    ['EMONEY', 'PULSA'],
    ['Axis', 'Tri'],
    [],
  ]);
  expect(withoutLowerGroups(levels, { level0: 'EMONEY' })).toEqual({
    level0: 'EMONEY',
    level1: '',
    level2: '',
  });
  // A phone's "reset" names them all.
  expect(withoutLowerGroups(levels, { level1: 'Tri', level2: 'X' })).toEqual({ level1: 'Tri', level2: 'X' });
});
