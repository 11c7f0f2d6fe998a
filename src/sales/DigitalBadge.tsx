import { type TextDictionary, useT } from '#core/lang.tsx';
import { isPpobFinal } from '#pos/ppobReceipt.ts';
import { digitalLine, type OrderRecord, statusClass } from '#sales/orders.ts';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = {
  id: { gagal: 'PPOB gagal', diproses: 'PPOB diproses' },
  en: { gagal: 'PPOB failed', diproses: 'PPOB processing' },
} satisfies TextDictionary;

/** Marks a sale whose buyer has paid for a digital product, and has neither it nor the money. */
export function DigitalBadge({ order }: { order: OrderRecord }) {
  const t = useT(TEXTS);
  const ppob = digitalLine(order)?.ppob;
  if (!ppob || statusClass(order.status) !== 'final') return null;
  if (!isPpobFinal(ppob)) return <Badge label={t('diproses')} variant="warning" />;
  return ppob.needsCustomerRefund && !ppob.customerRefunded ? (
    <Badge label={t('gagal')} variant="danger" />
  ) : null;
}
