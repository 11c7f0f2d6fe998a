import { expect, test } from 'vitest';
import type { FinishedOrder } from '#offline/sales/finishedOrder.ts';
import { restOfSale } from '#offline/sales/restOfSale.ts';

const line = (name: string, qty: number, price = 10_000, productId?: string) => ({
  name,
  qty,
  price,
  productId,
});
const sale: FinishedOrder = {
  items: [line('Kopi', 2), line('Kopi Susu', 1), line('Gula', 0.5, 20_000)],
  payment: 'cash',
  amountPaid: 50_000,
  discountAmount: 4000,
  voucherDiscount: 2000,
  taxAmount: 3600,
  shippingCost: 9000,
  createdAt: '2027-01-02T03:04:05.006Z',
  clientRef: 'off_a',
};

test.each([
  ['all of it', [line('Gula', 0.5), line('Kopi Susu', 1), line('Kopi', 2)]],
  ['more', [line('Kopi', 5), line('Kopi Susu', 1), line('Gula', 1)]],
  ['no lines at all', undefined],
])('nothing is left to sell when the backend tells of %s', (_, items) => {
  expect(restOfSale(sale, { items })).toBeUndefined();
});

test('what another till has not sold of a bill keeps its share of what was paid', () => {
  const recorded = [{ name: 'Kopi - cabcdefghij0123456789xyz', qty: '1' }, line('Gula', 0.5)];
  expect(restOfSale(sale, { items: recorded })).toEqual({
    ...sale,
    items: [line('Kopi', 1), line('Kopi Susu', 1)],
    discountAmount: 2000,
    manualDiscount: 0,
    campaignDiscount: 0,
    voucherDiscount: 1000,
    taxAmount: 1800,
    shippingCost: 0,
    amountPaid: 18_800,
    clientRef: `off_a_${Date.parse(sale.createdAt!)}`,
  });
});

test.each([
  ['what another till added in its place', 'roti', 'Roti', ['Teh', 'Sewa']],
  ['a product by its new name', 'teh', 'Teh Melati', ['Sewa']],
  ['products without their ids', undefined, 'Teh Melati', ['Sewa']],
])('as many were sold, and the backend tells of %s', (_, productId, name, left) => {
  const kopi = line('Kopi', 1, 5000, productId && 'kopi');
  const items = [kopi, line('Teh', 1, 5000, 'teh'), line('Sewa', 1, 5000)];
  const recorded = [kopi, line(name, 2, 5000, productId)];
  expect(restOfSale({ ...sale, items }, { items: recorded })?.items.map((one) => one.name)).toEqual(left);
});
