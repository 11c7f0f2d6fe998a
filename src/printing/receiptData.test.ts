import { expect, test } from 'vitest';
import { itemCount, receiptMoney, taxLabel } from '#printing/receiptData.ts';

test.each([
  [15000, 'Rp 15.000'],
  [1234.5, 'Rp 1.235'],
  [-2500, 'Rp -2.500'],
  [-0.4, 'Rp 0'],
  [999, 'Rp 999'],
  [1234567890, 'Rp 1.234.567.890'],
  [null, 'Rp 0'],
  [Number.NaN, 'Rp 0'],
  [1e300, 'Rp 9.007.199.254.740.991'],
])('money of %s', (amount, text) => expect(receiptMoney(amount)).toBe(text));

test.each([
  [null, 'PPN'],
  [undefined, 'PPN'],
  [11, 'PPN 11%'],
  ['11.00', 'PPN 11%'],
  [11.5, 'PPN 11.50%'],
  [12.25, 'PPN 12.25%'],
])('tax label of a rate of %s', (taxRate, label) => expect(taxLabel({ taxRate })).toBe(label));

test('weighed goods are counted without rounding dust', () => {
  const items = [0.1, 0.2].map((qty) => ({ name: 'Gula', qty, price: 1 }));
  expect(itemCount({ items })).toBe('0,3');
});
