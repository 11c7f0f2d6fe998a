import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { adminMartApi } from '#marketplace/adminMartApi.ts';
import {
  type MarketplaceOrderGroup,
  ORDER_GROUPS_KEY,
  searchTextOf,
} from '#marketplace/orders/orderGroups.ts';
import { useMarketplaceId } from '#marketplace/useAdminMarketplace.ts';
import { type Arrangement, arrangeRows } from '#ui/arrangeRows.ts';
import { usePagedList } from '#ui/usePagedList.ts';

const ARRANGEMENT: Arrangement<MarketplaceOrderGroup, undefined> = {
  searchIn: searchTextOf,
  order: {
    newest: (a, b) => b.createdAt.localeCompare(a.createdAt),
    oldest: (a, b) => a.createdAt.localeCompare(b.createdAt),
    'amount-high': (a, b) => b.totalAmount - a.totalAmount,
  },
};

/** The backend doesn't search: it gives so many orders to look through. */
const SEARCHED = 500;

/** The marketplace's orders: pages of the backend, of which a search and an order take what is loaded. */
export function useOrderGroups() {
  const marketplaceId = useMarketplaceId();
  const queryClient = useQueryClient();
  const read = async (params: { paymentStatus: string; page: number; limit: number }) =>
    adminMartApi.listOrderGroups(await marketplaceId(), params);
  const searched = (paymentStatus: string) =>
    queryOptions({
      queryKey: [...ORDER_GROUPS_KEY, 'searched', paymentStatus],
      queryFn: () => read({ paymentStatus, page: 1, limit: SEARCHED }),
      staleTime: 30_000,
    });

  const list = usePagedList({
    key: ORDER_GROUPS_KEY,
    params: ({ search, sort, filters, page, limit }) => ({
      paymentStatus: filters.paymentStatus,
      page,
      limit,
      ...(search.trim() ? { search, sort } : {}),
    }),
    async pages({ search, sort, ...params }) {
      if (!search) return read(params);
      const { data } = await queryClient.fetchQuery(searched(params.paymentStatus));
      const found = arrangeRows(data, ARRANGEMENT, { search, sort, filters: undefined });
      const { page, limit } = params;
      const meta = { total: found.length, page, limit, totalPages: Math.ceil(found.length / limit) };
      return { data: found.slice((page - 1) * limit, page * limit), meta };
    },
    filters: { paymentStatus: '' },
  });

  const isSearching = list.askedSearch.trim() !== '';
  const { data: all } = useQuery({ ...searched(list.filters.paymentStatus), enabled: isSearching });
  const isRead = list.status === 'ready' && (!isSearching || all !== undefined);
  return {
    list: { ...list, rows: arrangeRows(list.rows, ARRANGEMENT, { sort: list.sort, filters: undefined }) },
    /** Before the search: what the figures count. */
    loaded: isRead ? (isSearching ? all!.data : list.rows) : undefined,
    total: isSearching ? (all?.meta.total ?? 0) : list.total,
  };
}
