import { expect, test } from 'vitest';
import { heldBillOf } from '#pos/cart/billsInWork.ts';
import { type CartItem, EMPTY_CART, type PosCartState } from '#pos/cart/cart.ts';
import { bundleLine, manualLine } from '#pos/cart/cartLines.ts';
import { addedSince, cartOfHeldBill } from '#pos/cart/heldBills.ts';

const variant: CartItem = {
  lineId: 'kopi:besar',
  productId: 'kopi',
  variantId: 'besar',
  variantLabel: 'Besar',
  name: 'Kopi. Besar',
  price: 12_000,
  pricing: { base: 15_000, discountType: 'rp', discountValue: 3000 } as CartItem['pricing'],
  imageUrl: '/kopi.webp',
  color: '#FDE68A',
  initials: 'KO',
  qty: 2,
  note: 'Tanpa gula',
};
const bundle = bundleLine({ id: 'hemat', name: 'Paket Hemat', price: 25_000, stock: 3 });
const cart: PosCartState = {
  ...EMPTY_CART,
  items: [variant, bundle, manualLine('Ongkos bungkus', 1000, 1), manualLine('Sewa kursi', 5000, 2)],
  invoiceNo: 'INV-7',
  orderType: 'dine_in',
  tableId: 'm1',
  tableName: 'Meja 1',
};

function heldAndRecalled(saved: PosCartState) {
  const bill = heldBillOf(saved, { discountEntry: '12.5', discountMode: 'persen' }, 60_000);
  return cartOfHeldBill({ ...JSON.parse(JSON.stringify(bill)), id: 'b1', createdAt: '' });
}

test('a recalled bill has the lines, prices, table and number it was saved with', () => {
  const recalled = heldAndRecalled(cart);
  const shown = ({ name, qty, price, note, variantId, bundleId }: CartItem) => {
    return { name, qty, price, note, variantId, bundleId };
  };
  expect(recalled.items.map(shown)).toEqual(cart.items.map(shown));
  expect(recalled).toMatchObject({ invoiceNo: 'INV-7', orderType: 'dine_in', tableName: 'Meja 1' });
  expect(new Set(recalled.items.map(({ lineId }) => lineId)).size).toBe(4);
  // What was told to the customer holds: nothing prices the line anew.
  expect(recalled.items[0]?.pricing).toBeUndefined();
});

test('what is rung up while a bill is being saved stays for the next customer', () => {
  const now = { ...cart, items: [{ ...variant, qty: 3 }, bundle, { ...bundle, lineId: 'bundle:lain' }] };
  expect(addedSince(cart, now).map(({ lineId, qty }) => [lineId, qty])).toEqual([
    ['kopi:besar', 1],
    ['bundle:lain', 1],
  ]);
});
