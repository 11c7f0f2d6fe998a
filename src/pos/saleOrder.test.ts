import { describe, expect, it } from 'vitest';
import type { CartItem } from '#pos/cart/cart.ts';
import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { type SalePayment, settlePayment } from '#pos/payment/payment.ts';
import { buildSaleOrder, cartItemToOrderItem, type SaleOrder, saleOrderKey } from '#pos/saleOrder.ts';

const variant: CartItem = {
  lineId: 'tea:large',
  productId: 'tea',
  variantId: 'large',
  variantLabel: 'Besar',
  name: 'Teh. Besar',
  price: 75_000,
  imageUrl: null,
  color: '',
  initials: '',
  qty: 1,
  note: 'tanpa es',
};
const cart: PosCartSnapshot = {
  items: [variant],
  subtotal: 75_000,
  discount: 0,
  manualDiscount: 0,
  campaignDiscount: 0,
  tax: 0,
  taxRate: null,
  taxIncluded: false,
  poReadyDate: null,
  poOrderDate: null,
  total: 75_000,
  orderType: null,
  tableId: null,
  tableName: null,
  invoiceNo: '',
  customer: null,
};
const cash: SalePayment = { method: 'tunai', tendered: 100_000 };
const today = '2027-01-10';
const order = (changes: Partial<PosCartSnapshot> = {}, payment = cash) =>
  buildSaleOrder({ ...cart, ...changes }, payment, today);

/** Compares the named fields only; undefined stands for one that must be missing. */
function expectFields(sale: SaleOrder, expected: Partial<SaleOrder>) {
  const named = Object.keys(expected).map((key) => [key, sale[key as keyof SaleOrder]]);
  expect(Object.fromEntries(named)).toEqual(expected);
}

it.each<[string, Partial<CartItem>, object]>([
  ['a variant', {}, { productId: 'tea', variantId: 'large', name: 'Teh. Besar', qty: 1, price: 75_000 }],
  ['a product', { variantId: null }, { productId: 'tea', name: 'Teh. Besar', qty: 1, price: 75_000 }],
  [
    'a bundle',
    { productId: 'b', bundleId: 'b', variantId: null },
    { bundleId: 'b', name: 'Teh. Besar', qty: 1, price: 75_000 },
  ],
  [
    'a manual item at a broken price',
    { productId: '', isCustom: true, variantId: null, price: 1500.5 },
    { name: 'Teh. Besar', qty: 1, price: 1501 },
  ],
  [
    'a recalled manual item',
    { productId: 'custom-1', variantId: null },
    { name: 'Teh. Besar', qty: 1, price: 75_000 },
  ],
  [
    'a digital product, always one',
    { qty: 3, ppob: { productId: 'p', destination: '0811', category: 'pulsa' } },
    { name: 'Teh. Besar', qty: 1, price: 75_000, ppobProductId: 'p', ppobDestination: '0811' },
  ],
])('sells %s', (_, fields, expected) => {
  expect(cartItemToOrderItem({ ...variant, ...fields })).toStrictEqual(expected);
});

describe('the sale of a cart', () => {
  it('says what applies and nothing else', () => {
    expect(order()).toStrictEqual({
      items: [cartItemToOrderItem(variant)],
      payment: 'cash',
      amountPaid: 100_000,
      discountAmount: 0,
      manualDiscount: 0,
      campaignDiscount: 0,
      taxAmount: 0,
      taxRate: null,
      taxIncluded: false,
      orderType: null,
      shippingCost: 0,
    });
  });

  const credit = { downPayment: 0, dueDate: '2027-02-09', note: ' cicil ' };
  it.each<[string, SalePayment, Partial<SaleOrder>]>([
    ['QRIS', { method: 'qris', kasId: 'k' }, { payment: 'qris', kasId: 'k', amountPaid: 75_000 }],
    ['transfer', { method: 'transfer', kasId: 'k' }, { payment: 'transfer', kasId: 'k', amountPaid: 75_000 }],
    [
      'credit',
      { method: 'tunai', kasId: 'k', credit },
      { payment: 'credit', kasId: undefined, amountPaid: 0, creditDueDate: '2027-02-09', notes: 'cicil' },
    ],
    [
      'a down payment, whatever was handed over for it',
      { ...cash, credit: { ...credit, downPayment: 50_000 } },
      { payment: 'cash', amountPaid: 50_000, creditDueDate: '2027-02-09' },
    ],
  ])('is paid by %s', (_, payment, expected) => {
    expectFields(order({}, payment), expected);
  });

  const booking = { shippingCost: 9000, courierName: 'Kurir', recipientName: 'Ani', courierUserId: 'u' };
  it.each<[string, Partial<PosCartSnapshot>, Partial<SaleOrder>]>([
    [
      'no delivery left over from another order type',
      { ...booking, orderType: 'take_away' },
      { shippingCost: 0, courierName: undefined, recipientName: undefined, courierUserId: undefined },
    ],
    [
      "the customer's address for a delivery without one",
      { ...booking, orderType: 'delivery', customer: { id: 'c', name: 'Ani', address: 'Jl. Melati' } },
      { ...booking, shippingAddress: 'Jl. Melati', customerId: 'c' },
    ],
    ['no hidden table', { orderType: 'take_away', tableId: 't' }, { tableId: undefined }],
    ['the table of a guest', { orderType: 'dine_in', tableId: 't' }, { tableId: 't' }],
    [
      'a voucher that takes something off',
      { voucherId: 'v', voucherDiscount: 5 },
      { voucherId: 'v', voucherDiscount: 5 },
    ],
    ['no voucher that takes nothing off', { voucherId: 'v', voucherDiscount: 0 }, { voucherId: undefined }],
    [
      'tax inside the prices',
      { tax: 10, taxRate: 11, taxIncluded: true },
      { taxAmount: 10, taxRate: 11, taxIncluded: true },
    ],
    [
      'an earlier order date at noon',
      { poReadyDate: '2027-01-12', poOrderDate: '2027-01-09' },
      { poReadyDate: '2027-01-12', createdAt: new Date(2027, 0, 9, 12).toISOString() },
    ],
    [
      "no time for today's order",
      { poReadyDate: '2027-01-12', poOrderDate: today },
      { createdAt: undefined },
    ],
    [
      'no time for an emptied date',
      { poReadyDate: '2027-01-12', poOrderDate: 'x' },
      { createdAt: undefined },
    ],
  ])('carries %s', (_, changes, expected) => {
    expectFields(order(changes), expected);
  });

  it('is the same sale until something changes that the shop or the customer would notice', () => {
    const key = saleOrderKey(order());
    expect(saleOrderKey(order({}, { method: 'qris', kasId: 'k' }))).toBe(key);
    const others = [
      order({ items: [{ ...variant, qty: 2 }] }),
      order({ orderType: 'dine_in' }),
      order({ customer: { id: 'c', name: 'Ani' } }),
      order({ customer: { id: 'c', name: 'Ani' } }, { ...cash, credit: { downPayment: 0 } }),
      order({ discount: 1 }),
      order({}, { ...cash, credit }),
    ].map(saleOrderKey);
    expect(new Set([key, ...others]).size).toBe(others.length + 1);
  });
});

it.each<[string, SalePayment, object]>([
  ['too much cash', cash, { due: 75_000, amountPaid: 100_000, change: 25_000, short: 0, remaining: 0 }],
  ['too little cash', { ...cash, tendered: 70_000 }, { change: 0, short: 5000 }],
  ['a cash field that holds no number', { ...cash, tendered: Number.NaN }, { amountPaid: 0, short: 75_000 }],
  ['a transfer', { method: 'transfer' }, { amountPaid: 75_000, change: 0, short: 0, remaining: 0 }],
  [
    'a down payment in cash',
    { ...cash, credit: { downPayment: 50_000 } },
    { due: 50_000, amountPaid: 50_000, change: 50_000, remaining: 25_000 },
  ],
  [
    'a debt',
    { method: 'tunai', credit: { downPayment: 0 } },
    { due: 0, amountPaid: 0, change: 0, remaining: 75_000 },
  ],
])('settles %s', (_, payment, expected) => {
  expect(settlePayment(75_000, payment)).toMatchObject(expected);
});
