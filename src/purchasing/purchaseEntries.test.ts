import { expect, it } from 'vitest';
import { linesTotal } from '#core/money.ts';
import { emptyPurchase, paidLines, purchaseInput, purchaseTotal } from '#purchasing/purchaseEntries.ts';

const line = (qty: number, price: number) => ({
  id: `${qty}×${price}`,
  kind: 'product' as const,
  sourceId: 'p1',
  name: 'Gula',
  unit: 'pcs',
  qty,
  price,
});

it.each([
  {
    lines: [line(10, 5000), line(2, 25_000)],
    discount: 10_000,
    shipping: 0,
    costs: [
      [10, 4500],
      [2, 22_500],
    ],
  },
  {
    lines: [line(3, 40)],
    discount: 20,
    shipping: 0,
    costs: [
      [2, 33],
      [1, 34],
    ],
  },
  {
    lines: [line(1, 0), line(3, 1000), line(1, 999)],
    discount: 0,
    shipping: 1,
    costs: [
      [1, 0],
      [3, 1000],
      [1, 1000],
    ],
  },
  {
    lines: [line(12, 2500), line(24, 1900), line(5, 14_000)],
    discount: 0,
    shipping: 25_000,
    costs: [
      [12, 2930],
      [23, 2226],
      [1, 2227],
      [5, 16_403],
    ],
  },
  { lines: [line(4, 0)], discount: 0, shipping: 8000, costs: [[4, 2000]] },
  { lines: [line(2, 500)], discount: 5000, shipping: 1000, costs: [[2, 0]] },
])('$lines less $discount and with $shipping for shipping cost $costs', ({ costs, ...form }) => {
  const paid = paidLines(form);
  expect(paid.map(({ qty, price }) => [qty, price])).toEqual(costs);
  expect(linesTotal(paid)).toBe(purchaseTotal(form));
});

it('is sent at the prices that were typed where nothing is shared', () => {
  const form = { ...emptyPurchase(), lines: [line(3, 40)] };
  expect(purchaseInput(form, 'ordered', 'kas').items).toMatchObject([
    { productId: 'p1', qty: 3, costPrice: 40 },
  ]);
});
