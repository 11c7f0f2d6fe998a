import { useQuery } from '@tanstack/react-query';
import { readAllPages } from '#core/allPages.ts';
import { localDayOf } from '#core/dates.ts';
import { toNumber } from '#core/money.ts';
import { fetchKasAccountsCached } from '#finance/kas.ts';
import { kasTransactionsApi } from '#finance/kasTransactions.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { type OrderRecord, ordersApi, statusClass } from '#sales/orders.ts';
import { type Drawer, drawerOf, isPaidInto, tillMovements } from '#staff/shifts/drawer.ts';
import { SHIFTS_KEY, type Shift } from '#staff/shifts.ts';

const PAGE_SIZE = 200;

/** What a cash sale left in the drawer. */
const cashOf = ({ total, amountPaid, refundedAmount }: OrderRecord) =>
  Math.min(toNumber(total) - toNumber(refundedAmount), toNumber(amountPaid));

async function readDrawer(shift: Shift): Promise<Drawer> {
  const { openTime } = shift;
  const [sales, movements] = await Promise.all([
    readAllPages((page) => ordersApi.list({ startDate: openTime, page, limit: PAGE_SIZE })),
    Promise.all([
      fetchKasAccountsCached(),
      readAllPages((page) =>
        kasTransactionsApi.list({ startDate: localDayOf(openTime), page, pageSize: PAGE_SIZE }),
      ),
    ]).then(
      ([accounts, all]) => tillMovements(all, accounts, openTime),
      (failure) => {
        if (isRefusal(failure)) return undefined;
        throw failure;
      },
    ),
  ]);
  if (movements) return drawerOf(shift, movements, sales);
  // Who may not see the cash accounts has not paid anything out of them either.
  const cashSales = sales
    .filter((sale) => isPaidInto(shift, sale) && statusClass(sale.status) === 'final')
    .reduce((sum, sale) => sum + cashOf(sale), 0);
  const opening = toNumber(shift.openingCash);
  return { opening, cashSales, otherIn: 0, otherOut: 0, expected: opening + cashSales };
}

/** What the drawer of a running shift should hold now. */
export function useDrawer(shift: Shift | null) {
  return useQuery({
    queryKey: [...SHIFTS_KEY, 'drawer', shift?.id],
    queryFn: () => readDrawer(shift!),
    enabled: shift !== null,
    // It is counted against this figure: an old one would make an honest cashier look short.
    staleTime: 0,
  });
}
