import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PurchaseOrder, PurchaseStatus } from '#purchasing/purchaseOrders.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: { st_draft: 'Draft', st_ordered: 'Dipesan', st_received: 'Diterima', st_cancelled: 'Batal' },
  en: { st_ordered: 'Ordered', st_received: 'Received', st_cancelled: 'Cancelled' },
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
  return status in LOOKS ? (
    <Badge variant={LOOKS[status]} label={t(`st_${status}`)} />
  ) : (
    <Badge label={status} />
  );
}
