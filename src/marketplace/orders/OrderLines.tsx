import { formatNumber, formatRupiah } from '#core/format.ts';
import type { MarketplaceSubOrder } from '#marketplace/orders/orderGroups.ts';

/** What was ordered of one seller. */
export function OrderLines({ order }: { order: MarketplaceSubOrder }) {
  return (
    <ul className="flex flex-col gap-1.5">
      {order.items.map(({ id, name, qty, subtotal }) => (
        <li key={id} className="flex justify-between gap-4">
          <span className="min-w-0 break-words">
            {name} <span className="numeric text-ink-soft">×{formatNumber(qty)}</span>
          </span>
          <span className="numeric shrink-0">{formatRupiah(subtotal)}</span>
        </li>
      ))}
    </ul>
  );
}
