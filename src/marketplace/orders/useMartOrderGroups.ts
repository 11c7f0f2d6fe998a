import { adminMartApi } from '#marketplace/adminMartApi.ts';
import { ORDER_GROUPS_KEY, searchTextOf } from '#marketplace/orders/orderGroups.ts';
import { useMarketplaceId } from '#marketplace/useAdminMarketplace.ts';
import { useSearchedPages } from '#marketplace/useSearchedPages.ts';

/** All orders of the marketplace. */
export function useMartOrderGroups() {
  const marketplaceId = useMarketplaceId();
  return useSearchedPages({
    key: ORDER_GROUPS_KEY,
    read: async (params) => adminMartApi.listOrderGroups(await marketplaceId(), params),
    filters: { paymentStatus: '' },
    searchIn: searchTextOf,
    order: {
      newest: (a, b) => b.createdAt.localeCompare(a.createdAt),
      oldest: (a, b) => a.createdAt.localeCompare(b.createdAt),
      'amount-high': (a, b) => b.totalAmount - a.totalAmount,
    },
  });
}
