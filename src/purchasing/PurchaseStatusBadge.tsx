import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PurchaseOrder, PurchaseStatus } from '#purchasing/purchaseOrders.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: { draft: 'Draft', ordered: 'Dipesan', received: 'Diterima', cancelled: 'Batal' },
  en: { ordered: 'Ordered', received: 'Received', cancelled: 'Cancelled' },
} satisfies TextDictionary;

const LOOKS: Record<PurchaseStatus, BadgeVariant> = {
  draft: 'neutral',
  ordered: 'info',
  received: 'success',
  cancelled: 'danger',
};

export function PurchaseStatusBadge({ status }: Pick<PurchaseOrder, 'status'>) {
  const t = useT(TEXTS);
  // A status that this version doesn't know shows as it is.
  return <Badge variant={LOOKS[status]} label={t(status)} />;
}
