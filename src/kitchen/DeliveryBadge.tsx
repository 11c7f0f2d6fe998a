import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = {
  id: { statusTerkirim: 'Terkirim', statusPending: 'Belum' },
  en: { statusTerkirim: 'Delivered', statusPending: 'Pending' },
} satisfies TextDictionary;

export function DeliveryBadge({ status }: { status: string }) {
  const t = useT(TEXTS);
  return status === 'delivered' ? (
    <Badge variant="success" label={`✓ ${t('statusTerkirim')}`} />
  ) : (
    <Badge variant="warning" label={t('statusPending')} />
  );
}
