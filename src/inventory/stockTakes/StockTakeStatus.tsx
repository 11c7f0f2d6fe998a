import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = {
  id: { draft: 'Sedang dihitung', submitted: 'Menunggu diterapkan', reconciled: 'Selesai' },
  en: { draft: 'Being counted', submitted: 'Waiting to be applied', reconciled: 'Done' },
} satisfies TextDictionary;

export function StockTakeStatus({ status }: { status: string }) {
  const t = useT(TEXTS);
  if (status === 'submitted') return <Badge label={t(status)} variant="info" />;
  if (status === 'reconciled') return <Badge label={t(status)} variant="success" />;
  return <Badge label={status === 'draft' ? t(status) : status} variant="warning" />;
}
