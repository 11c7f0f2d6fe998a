import { type OrderRecord, paymentLabel } from '#sales/orders.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const LOOKS: Record<string, BadgeVariant> = { tunai: 'success', kredit: 'warning' };

/** How a sale was paid. What came in as money elsewhere than the till looks alike. */
export function PaymentBadge({ order }: { order: OrderRecord }) {
  const { label, key } = paymentLabel(order);
  const isKnown = ['bank', 'ewallet', 'qris', 'kartu_debit', 'kartu_kredit'].includes(key);
  return <Badge label={label} variant={LOOKS[key] ?? (isKnown ? 'info' : 'neutral')} />;
}
