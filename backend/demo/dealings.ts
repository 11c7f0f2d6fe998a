import { giveBack, recordSale } from '../areas/sales.ts';
import { localDate } from '../books.ts';
import type { Call } from '../call.ts';
import type { Fields } from '../database.ts';

const DAY = 86_400_000;
const ago = (days: number) => new Date(Date.now() - days * DAY).toISOString();

/** Cakes that wait to be handed over, and a sale of which something came back. */
export function addSalesDealings(callWith: (body: Fields) => Call): void {
  const customers = callWith({}).table('customers').all();
  const preorder = (order: Fields) => recordSale(callWith({ payment: 'cash', createdAt: ago(2), ...order }));
  preorder({
    items: [
      { name: 'Kue Tart Cokelat 20 cm', price: 185_000, qty: 1 },
      { name: 'Lilin Angka', price: 7500, qty: 2 },
    ],
    customerId: customers[0]!.id,
    amountPaid: 100_000,
    poReadyDate: localDate(),
    notes: 'Tulisan: Selamat ulang tahun Ayah',
  });
  preorder({
    items: [{ name: 'Nasi Kotak Ayam', price: 22_000, qty: 25 }],
    customerId: customers[2]!.id,
    amountPaid: 550_000,
    poReadyDate: localDate(),
  });
  preorder({
    items: [{ name: 'Tumpeng Mini', price: 45_000, qty: 6 }],
    customerId: customers[1]!.id,
    amountPaid: 150_000,
    poReadyDate: localDate(new Date(Date.now() + DAY)),
  });

  const sale = callWith({})
    .table('orders')
    .find(({ items }) => items[0].productId && items[0].qty > 1)!;
  const [{ productId, price }] = sale.items;
  giveBack(callWith({ transactionId: sale.id }), [{ productId, price, qty: 1 }], 'Kemasan rusak');
}
