import { useLang } from '#core/lang.tsx';
import { type OrderRecord, paymentLabel, paymentName } from '#sales/orders.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const PAYMENT_BADGES: Record<string, BadgeVariant> = {
  tunai: 'success',
  bank: 'purple',
  ewallet: 'info',
  qris: 'info',
  kartu_debit: 'info',
  kartu_kredit: 'purple',
  kredit: 'warning',
};

/** How a sale was paid. */
export function PaymentBadge({ order }: { order: OrderRecord }) {
  const { lang } = useLang();
  return <Badge label={paymentName(order, lang)} variant={PAYMENT_BADGES[paymentLabel(order).key]} />;
}
