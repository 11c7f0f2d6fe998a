import { expect, test } from 'vitest';
import { drawerOf, tillMovements } from '#staff/shifts/drawer.ts';

const accounts = [
  { id: 'laci', type: 'tunai' as const },
  { id: 'bank', type: 'bank' as const },
];
const openTime = '2027-01-31T01:00:00.000Z';

test('a drawer should hold its opening cash, the cash sales and what else came or went', () => {
  const move = (
    kasId: string,
    type: 'masuk' | 'keluar',
    category: string | null,
    amount: number,
    { reference = null, hour = 2 }: { reference?: string | null; hour?: number } = {},
  ) => ({ kasId, type, category, amount, reference, createdAt: `2027-01-31T0${hour}:00:00.000Z` });

  const since = tillMovements(
    [
      move('laci', 'masuk', 'penjualan', 85_000, { reference: 'cash sale' }),
      move('laci', 'masuk', 'penjualan', 30_000, { reference: 'sale on credit' }),
      move('laci', 'keluar', 'refund_penjualan', 12_000, { reference: 'sale of yesterday' }),
      move('laci', 'keluar', null, 15_000),
      move('laci', 'keluar', 'transfer', 50_000),
      move('bank', 'masuk', 'transfer', 50_000),
      move('laci', 'masuk', 'terima_piutang', 20_000),
      move('laci', 'keluar', null, 99_000, { hour: 0 }),
    ],
    accounts,
    openTime,
  );
  const otherSales = new Set(['sale on credit', 'sale of yesterday']);
  expect(drawerOf({ openingCash: 200_000 }, 85_000, since, otherSales)).toEqual({
    opening: 200_000,
    cashSales: 85_000,
    otherIn: 50_000,
    otherOut: 77_000,
    expected: 258_000,
  });
});
