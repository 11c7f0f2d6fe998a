import { expect, test } from 'vitest';
import { type CartItem, EMPTY_CART } from '#pos/cart/cart.ts';
import { bundleLine, type Goods, productLine, stockLeft } from '#pos/cart/cartLines.ts';
import type { PosBundle, PosProduct } from '#pos/posApi.ts';

const tea: PosProduct = { id: 'tea', name: 'Teh', price: 4000, stock: 10 };
const bread: PosProduct = { id: 'bread', name: 'Roti', price: 9000, stock: 0, allowNegativeStock: true };
const breakfast: PosBundle = {
  id: 'breakfast',
  name: 'Sarapan',
  price: 15_000,
  stock: 5,
  items: [
    { productId: 'tea', qty: 2 },
    { productId: 'bread', qty: 1 },
  ],
};
const untold: PosBundle = { ...breakfast, id: 'untold', items: undefined };
const goods: Goods = {
  getFullProduct: (id) => [tea, bread].find((one) => one.id === id),
  getBundle: (id) => [breakfast, untold].find((one) => one.id === id),
};
const of = (product: PosProduct, qty: number) => productLine({ product, qty }, EMPTY_CART, []);
const bundles = (qty: number, bundle = breakfast): CartItem => ({ ...bundleLine(bundle), qty });

test.each<[string, CartItem[], (number | null)[]]>([
  ['an article and a package that hold the same share its stock', [of(tea, 5), bundles(3)], [4, 2]],
  ['alone each has all of it', [bundles(3)], [5]],
  ['what may run out limits nothing', [of(bread, 50), bundles(1)], [null, 5]],
  ['a package whose goods are not told has a stock of its own', [bundles(1, untold)], [5]],
])('%s', (_, items, left) => {
  expect(items.map((line) => stockLeft(line, goods, items))).toEqual(left);
});
