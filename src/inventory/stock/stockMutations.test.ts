import { expect, it } from 'vitest';
import { type StockMutation, sumMutations } from '#inventory/stock/stockMutations.ts';

const moved = (type: string, beforeQty: number, afterQty: number) =>
  ({ type, beforeQty, afterQty, qty: Math.abs(afterQty - beforeQty) }) as StockMutation;

it('a count that found more, and goods from another outlet, came in', () => {
  const mutations = [
    moved('in', 0, 5),
    moved('adjustment', 5, 7),
    moved('adjustment', 7, 6),
    moved('transfer', 6, 10),
    moved('sale', 10, 7),
  ];
  expect(sumMutations(mutations)).toEqual({ masuk: 11, keluar: 4, net: 7 });
});
