import { expect, test } from 'vitest';
import { drawerOf, tillMovements } from '#staff/shifts/drawer.ts';

const accounts = [
  { id: 'laci', type: 'tunai' as const },
  { id: 'bank', type: 'bank' as const },
];
const openTime = '2027-01-31T01:00:00.000Z';

test('a drawer should hold its opening cash, what was paid for the sales, and what else came or went', () => {
  const move = (
    kasId: string,
    type: 'masuk' | 'keluar',
    category: string | null,
    amount: number,
    {
      reference = null,
      hour = 2,
      paidAt,
    }: { reference?: string | null; hour?: number; paidAt?: string } = {},
  ) => {
    const createdAt = `2027-01-31T0${hour}:00:00.000Z`;
    return { kasId, type, category, amount, reference, date: paidAt ?? createdAt, createdAt };
  };

  const since = tillMovements(
    [
      move('laci', 'masuk', 'penjualan', 85_000, { reference: 'cash sale' }),
      move('laci', 'keluar', 'refund_penjualan', 5000, { reference: 'cash sale' }),
      move('laci', 'masuk', 'penjualan', 30_000, { reference: 'down payment' }),
      move('laci', 'masuk', 'penjualan', 7000, { reference: 'by QRIS, without an account' }),
      move('laci', 'masuk', 'penjualan', 8000, { reference: 'at the other outlet' }),
      move('laci', 'masuk', 'penjualan', 11_000, {
        reference: 'sent late',
        paidAt: '2027-01-30T09:00:00.000Z',
      }),
      move('laci', 'keluar', 'refund_penjualan', 12_000, { reference: 'sale of yesterday' }),
      move('laci', 'keluar', null, 15_000, { paidAt: '2027-01-31' }),
      move('laci', 'keluar', 'transfer', 50_000),
      move('bank', 'masuk', 'transfer', 50_000),
      move('laci', 'masuk', 'terima_piutang', 20_000, { reference: 'debt' }),
      move('laci', 'keluar', null, 99_000, { hour: 0 }),
    ],
    accounts,
    openTime,
  );
  const sales = [
    { id: 'cash sale', payment: 'tunai' },
    { id: 'down payment', payment: 'cash' },
    { id: 'by QRIS, without an account', payment: 'qris' },
    { id: 'at the other outlet', payment: 'tunai', outletId: 'kios' },
  ];
  expect(drawerOf({ openingCash: 200_000, outletId: 'toko' }, since, sales)).toEqual({
    opening: 200_000,
    cashSales: 110_000,
    otherIn: 20_000,
    otherOut: 77_000,
    expected: 253_000,
  });
});
