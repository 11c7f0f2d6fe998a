import { expect, test } from 'vitest';
import { addedSince, type CartItem, EMPTY_CART, type PosCartState } from '#pos/cart/cart.ts';
import { bundleLine, manualLine } from '#pos/cart/cartLines.ts';
import { saleOfHeldBill } from '#pos/cart/heldBills.ts';
import { liveBill } from '#pos/cart/liveBill.ts';
import { type LiveSale, NO_INPUTS, type SaleInputs } from '#pos/cart/saleInputs.ts';
import { heldBillOf } from '#pos/cart/sharedBills.ts';
import type { PosPricing } from '#pos/posApi.ts';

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

function heldAndRecalled(sale: LiveSale) {
  const bill = heldBillOf(sale, 60_000);
  return saleOfHeldBill({ ...JSON.parse(JSON.stringify(bill)), id: 'b1', createdAt: '' });
}

test('a recalled bill has the lines, prices, table and number it was saved with', () => {
  const recalled = heldAndRecalled({ cart, inputs: NO_INPUTS, delivery: null }).cart;
  const shown = ({ name, qty, price, note, variantId, bundleId }: CartItem) => {
    return { name, qty, price, note, variantId, bundleId };
  };
  expect(recalled.items.map(shown)).toEqual(cart.items.map(shown));
  expect(recalled).toMatchObject({ invoiceNo: 'INV-7', orderType: 'dine_in', tableName: 'Meja 1' });
  expect(new Set(recalled.items.map(({ lineId }) => lineId)).size).toBe(4);
  // What was told to the customer holds: nothing prices the line anew.
  expect(recalled.items[0]?.pricing).toBeUndefined();
});

test('a recalled bill comes to what the customer was told', () => {
  const inputs: SaleInputs = {
    ...NO_INPUTS,
    discountEntry: '12.5',
    discountMode: 'persen',
    autoDiscountOff: true,
    taxOn: true,
    taxRate: 10,
    voucher: { id: 'v', kind: 'diskon', potongan: 2000 } as SaleInputs['voucher'],
    preOrder: { orderDate: '2027-01-01', readyDate: '2027-01-03' },
  };
  const sale = {
    cart: { ...cart, orderType: 'delivery' as const },
    inputs,
    delivery: { shippingCost: 9000 },
  };
  const pricing: PosPricing = {
    discounts: [{ id: 'c', name: 'Promo', type: 'percent', value: 50, scope: 'all', scopeIds: [] }],
    tax: { enabled: false, rate: 0, included: false },
  };
  const totalOf = (live: LiveSale) => liveBill(live, () => null, pricing).total;
  const recalled = heldAndRecalled(sale);
  expect(totalOf(recalled)).toBe(totalOf(sale));
  expect(recalled.inputs.preOrder).toEqual(inputs.preOrder);
});

test('what is rung up while a bill is being saved stays for the next customer', () => {
  const now = { ...cart, items: [{ ...variant, qty: 3 }, bundle, { ...bundle, lineId: 'bundle:lain' }] };
  expect(addedSince(cart.items, now.items).map(({ lineId, qty }) => [lineId, qty])).toEqual([
    ['kopi:besar', 1],
    ['bundle:lain', 1],
  ]);
});
