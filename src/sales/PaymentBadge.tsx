import { useLang } from '#core/lang.tsx';
import { type OrderRecord, paymentLabel, paymentName } from '#sales/orders.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const LOOKS: Record<string, BadgeVariant> = { tunai: 'success', kredit: 'warning' };

/** How a sale was paid. What came in as money elsewhere than the till looks alike. */
export function PaymentBadge({ order }: { order: OrderRecord }) {
  const { lang } = useLang();
  const { key } = paymentLabel(order);
  const isKnown = ['bank', 'ewallet', 'qris', 'kartu_debit', 'kartu_kredit'].includes(key);
  return <Badge label={paymentName(order, lang)} variant={LOOKS[key] ?? (isKnown ? 'info' : 'neutral')} />;
}
