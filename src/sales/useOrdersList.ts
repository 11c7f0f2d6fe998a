import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { readAllPages } from '#core/allPages.ts';
import { dayBounds, type Period, periodDays } from '#core/dates.ts';
import { RECENT_ORDERS } from '#offline/offlineRecords.ts';
import { readList } from '#offline/readList.ts';
import { ORDERS_KEY, type OrderFilters, ordersApi } from '#sales/orders.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

/** What a device without a network shows: the newest sales, whatever was asked for. */
function readRecent<T>(copyKey: string, { sort: _sort, ...asked }: OrderFilters, read: () => Promise<T>) {
  // Every list has a period: the copy is of the one that was looked at last.
  return readList(copyKey, { ...asked, startDate: undefined, endDate: undefined }, read);
}

/** The sales as the screen searches, filters and pages them, with what they come to. */
export function useOrdersList() {
  const list = usePagedList({
    key: ORDERS_KEY,
    params: ({ search, sort, filters, page, limit }) => ({
      ...orderFilters(search, filters),
      sort,
      page,
      limit,
    }),
    pages: (params) => readRecent(RECENT_ORDERS, params, () => ordersApi.list(params)),
    filters: { paymentGroup: '', status: '', preset: 'today', from: '', to: '' },
    step: 20,
  });
  const filters = orderFilters(list.askedSearch, list.filters);
  const summary = useQuery({
    queryKey: [...ORDERS_KEY, 'summary', filters],
    queryFn: () => readRecent('orders-recent-summary', filters, () => ordersApi.summary(filters)),
    placeholderData: keepPreviousData,
  });

  return {
    ...list,
    summary: summary.data,
    refetch: () => Promise.all([list.refetch(), summary.refetch()]),
    /** Every sale that the filters match, in the list's order. */
    readAll: () => readAllPages((page) => ordersApi.list({ ...filters, sort: list.sort, page, limit: 1000 })),
  };
}

function orderFilters(
  search: string,
  { paymentGroup, status, ...period }: Period & { paymentGroup: string; status: string },
): OrderFilters {
  const { from, to } = periodDays(period);
  return { search, paymentGroup, status, ...dayBounds(from, to) };
}
