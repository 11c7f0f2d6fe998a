import { describe, expect, test } from 'vitest';
import { categoryMeta, destinationFrom, sortCategories } from '#pos/ppob/ppobProducts.ts';

describe('a destination', () => {
  const [mobile, meter] = [categoryMeta('PULSA'), categoryMeta('PLN')];
  test.each([
    ['ten digits', '0812 3456 78', mobile, '0812345678'],
    ['nine digits', '0812 3456 7', mobile, undefined],
    ['fifteen digits', '081234567890123', mobile, undefined],
    ['a land line', '021 5550 1234', mobile, undefined],
    ['with its country', '+62 812 3456 7890', mobile, '081234567890'],
    ['a meter in groups', '1234 5678-901', meter, '12345678901'],
    ['five characters', '12345', meter, undefined],
    ['a stray sign', '123456/7', meter, undefined],
  ])('%s', (_name, typed, category, destination) => {
    expect(destinationFrom(typed, category)).toBe(destination);
  });
});

test('categories stand in the order of their use, new ones after them', () => {
  expect(sortCategories(['TOPUP', 'GAME', 'PULSA', 'ASURANSI'])).toEqual([
    'PULSA',
    'TOPUP',
    'ASURANSI',
    'GAME',
  ]);
  expect(categoryMeta('LAINNYA')).toMatchObject({
    label: 'Lainnya',
    destLabel: 'Nomor tujuan',
    phone: false,
  });
});
