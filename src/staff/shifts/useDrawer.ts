import { useQuery } from '@tanstack/react-query';
import { readAllPages } from '#core/allPages.ts';
import { dayBounds, localDayOf } from '#core/dates.ts';
import { fetchKasAccountsCached } from '#finance/kas.ts';
import { kasTransactionsApi } from '#finance/kasTransactions.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { ordersApi } from '#sales/orders.ts';
import { outletsApi } from '#settings/outlets.ts';
import { type CashBooks, type Drawer, drawerOf } from '#staff/shifts/drawer.ts';
import { SHIFTS_KEY, type Shift } from '#staff/shifts.ts';

const PAGE_SIZE = 200;

/** For what a user may not see. */
function unlessRefused(failure: unknown): undefined {
  if (!isRefusal(failure)) throw failure;
}

async function readBooks(firstDay: string): Promise<CashBooks> {
  const [accounts, movements, outlets] = await Promise.all([
    fetchKasAccountsCached(),
    readAllPages((page) => kasTransactionsApi.list({ startDate: firstDay, page, pageSize: PAGE_SIZE })),
    outletsApi.list({ limit: 2 }).catch(unlessRefused),
  ]);
  return { accounts, movements, isOnlyOutlet: outlets?.data.length === 1 };
}

async function readDrawer(shift: Shift): Promise<Drawer> {
  const firstDay = localDayOf(shift.openTime);
  const { startDate } = dayBounds(firstDay, firstDay);
  const [sales, books] = await Promise.all([
    readAllPages((page) => ordersApi.list({ startDate, page, limit: PAGE_SIZE })),
    readBooks(firstDay).catch(unlessRefused),
  ]);
  return drawerOf(shift, sales, books);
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
