import { type TextDictionary, useT } from '#core/lang.tsx';
import { type OrderRecord, owedOf } from '#sales/orders.ts';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = {
  id: { lunas: 'Lunas', kurang: 'Kurang', sudahSerah: 'Diserahkan' },
  en: { lunas: 'Paid', kurang: 'Due', sudahSerah: 'Handed over' },
} satisfies TextDictionary;

export function PreorderStatusBadge({ order }: { order: OrderRecord }) {
  const t = useT(TEXTS);
  if (order.poDeliveredAt) return <Badge variant="success" label={t('sudahSerah')} />;
  return <Badge label={t(owedOf(order) > 0 ? 'kurang' : 'lunas')} />;
}
