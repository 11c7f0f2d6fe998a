import { expect, test } from 'vitest';
import {
  countedItems,
  countLines,
  countsOf,
  differenceOf,
  findLines,
  linesByCode,
  lostCounts,
  readCount,
} from '#inventory/stockTakes/counting.ts';

const lines = countLines([
  { id: 'kopi', name: 'Kopi', sku: 'K-1', barcode: '899', stock: 4, variants: [] },
  {
    id: 'kaos',
    name: 'Kaos',
    barcode: '777',
    stock: 0,
    hasVariants: true,
    category: { id: 'baju', name: 'Baju' },
    variants: [
      { id: 'm', name: 'M', sku: ' KS-M ', stock: 2 },
      { id: 'l', name: 'L', stock: 3 },
    ],
  },
  { id: 'topi', name: 'Topi', stock: 1, hasVariants: true, variants: [] },
]);

test('each variant is a line of its own, found by its own code and by the product’s', () => {
  expect(lines.map(({ name, system }) => [name, system])).toEqual([
    ['Kopi', 4],
    ['Kaos · M', 2],
    ['Kaos · L', 3],
    ['Topi', 1],
  ]);
  const byCode = linesByCode(lines);
  const names = (code: string) => findLines(byCode, code).map(({ name }) => name);
  expect([names('k-1 '), names('ks-m'), names('777'), names('77')]).toEqual([
    ['Kopi'],
    ['Kaos · M'],
    ['Kaos · M', 'Kaos · L'],
    [],
  ]);
});

test('zero is a count, an emptied field is none, and only what was counted is sent', () => {
  const saved = { id: '1', productId: 'kaos', variantId: 'l', expectedQty: 4, actualQty: 5, variance: 1 };
  const typed = { 'kopi:': { typed: '0', system: 4 }, 'topi:': { typed: '', system: 1 } };
  const counts = { ...countsOf([saved]), ...typed };
  expect(lines.map((line) => differenceOf(counts, line))).toEqual([-4, undefined, 2, undefined]);
  expect(countedItems(lines, counts)).toEqual([
    { productId: 'kopi', variantId: null, expectedQty: 4, actualQty: 0 },
    { productId: 'kaos', variantId: 'l', expectedQty: 4, actualQty: 5 },
  ]);
});

test('a count is lost when what stood there before it stands there again', () => {
  const counts = (...typed: (string | undefined)[]) =>
    Object.fromEntries(
      typed.flatMap((one, at) => (one === undefined ? [] : [[at, { typed: one, system: 9 }]])),
    );
  const before = counts(undefined, '5', '5', '5', undefined);
  const saved = { before, counts: counts('3', '6', '', '6', '') };
  expect(lostCounts(saved, before)).toEqual(counts('3', '6', '', '6'));
  expect(lostCounts(saved, counts('3', '6', undefined, '7'))).toEqual({});
});

test('whole pieces are counted, however they were typed', () => {
  const typed = ['12a3', '123456789', '', '12,5', '12.5', '1.250'];
  expect(typed.map(readCount)).toEqual(['123', '1234567', '', '12', '12', '1250']);
});
