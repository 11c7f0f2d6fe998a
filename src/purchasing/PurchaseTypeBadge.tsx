import { type TextDictionary, useT } from '#core/lang.tsx';
import { isDirect, type PurchaseOrder } from '#purchasing/purchaseOrders.ts';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = { id: { tipeLangsung: 'Langsung' }, en: { tipeLangsung: 'Direct' } } satisfies TextDictionary;

/** Whether goods were taken home at once, or ordered. */
export function PurchaseTypeBadge({ purchase }: { purchase: PurchaseOrder }) {
  const t = useT(TEXTS);
  return isDirect(purchase) ? (
    <Badge variant="success" label={t('tipeLangsung')} />
  ) : (
    <Badge variant="info" label="PO" />
  );
}
