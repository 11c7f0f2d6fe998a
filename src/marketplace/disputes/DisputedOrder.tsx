import { useQuery } from '@tanstack/react-query';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { adminMartApi } from '#marketplace/adminMartApi.ts';
import type { MarketplaceDispute } from '#marketplace/disputes/disputes.ts';
import { OrderLines } from '#marketplace/orders/OrderLines.tsx';
import { type MarketplaceSubOrder, ORDER_GROUPS_KEY } from '#marketplace/orders/orderGroups.ts';
import { useMarketplaceId } from '#marketplace/useAdminMarketplace.ts';
import { DetailRow } from '#ui/overlays/DetailPanel.tsx';

const TEXTS = {
  id: { harga: 'Harga produk' },
  en: { harga: 'Product price' },
} satisfies TextDictionary;

/** A complaint names its order but not what was bought; an old order isn't found any more. */
export function useDisputedOrder({ orderCode, seller }: MarketplaceDispute): MarketplaceSubOrder | undefined {
  const marketplaceId = useMarketplaceId();
  const { data } = useQuery({
    queryKey: [...ORDER_GROUPS_KEY, 'newest'],
    queryFn: async () => adminMartApi.listOrderGroups(await marketplaceId(), { limit: 500 }),
  });
  return data?.data
    .find(({ groupNumber }) => orderCode === groupNumber || orderCode.startsWith(`${groupNumber}-`))
    ?.orders.find(({ storeName }) => storeName === seller);
}

/** What a refund is about. */
export function DisputedOrder({ order }: { order: MarketplaceSubOrder }) {
  const t = useT(TEXTS);
  return (
    <div className="flex flex-col gap-2 rounded-control border border-line p-3">
      <OrderLines order={order} />
      <DetailRow label={t('harga')} strong>
        {formatRupiah(order.subtotal)}
      </DetailRow>
    </div>
  );
}
