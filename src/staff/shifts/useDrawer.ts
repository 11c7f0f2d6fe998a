import { useQuery } from '@tanstack/react-query';
import { readAllPages } from '#core/allPages.ts';
import { localDayOf } from '#core/dates.ts';
import { toNumber } from '#core/money.ts';
import { fetchKasAccountsCached } from '#finance/kas.ts';
import { type KasTransaction, kasTransactionsApi } from '#finance/kasTransactions.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { ordersApi } from '#sales/orders.ts';
import { belongsToSale, type Drawer, drawerOf, tillMovements } from '#staff/shifts/drawer.ts';
import { SHIFTS_KEY, type Shift } from '#staff/shifts.ts';

const PAGE_SIZE = 200;

const movementsSince = (startDate: string) =>
  readAllPages((page) => kasTransactionsApi.list({ startDate, page, pageSize: PAGE_SIZE }));

/** The sales whose cash shows only in the movements: see `drawerOf`. */
async function findOtherSales(shift: Shift, movements: KasTransaction[]): Promise<Set<string>> {
  const onCredit = await ordersApi.list({
    paymentGroup: 'kredit',
    startDate: shift.openTime,
    limit: PAGE_SIZE,
  });
  const takenBack = movements.filter((one) => one.type === 'keluar' && belongsToSale(one) && one.reference);
  const sales = await Promise.all(takenBack.map((one) => ordersApi.get(one.reference!)));
  const earlier = sales.filter(({ createdAt }) => Date.parse(createdAt) < Date.parse(shift.openTime));
  return new Set([...onCredit.data, ...earlier].map(({ id }) => id));
}

async function readDrawer(shift: Shift): Promise<Drawer> {
  const since = { startDate: shift.openTime };
  const cashSales = ordersApi.summary({ ...since, status: 'completed', paymentGroup: 'tunai' });
  const others = Promise.all([fetchKasAccountsCached(), movementsSince(localDayOf(shift.openTime))]).then(
    async ([accounts, all]) => {
      const movements = tillMovements(all, accounts, shift.openTime);
      return { movements, otherSales: await findOtherSales(shift, movements) };
    },
  );
  const [{ revenue }, { movements, otherSales }] = await Promise.all([
    cashSales,
    others.catch((failure) => {
      // Who may not see the cash accounts has not paid anything out of them either.
      if (isRefusal(failure)) return { movements: [], otherSales: new Set<string>() };
      throw failure;
    }),
  ]);
  return drawerOf(shift, toNumber(revenue), movements, otherSales);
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
