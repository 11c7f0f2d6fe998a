import { type TextDictionary, useT } from '#core/lang.tsx';
import type { SalesReturn } from '#sales/returns.ts';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = { id: { selesai: 'Selesai' }, en: { selesai: 'Completed' } } satisfies TextDictionary;

export function SalesReturnStatusBadge({ status }: Pick<SalesReturn, 'status'>) {
  const t = useT(TEXTS);
  return status === 'completed' ? (
    <Badge variant="success" label={t('selesai')} />
  ) : (
    <Badge variant="warning" label="Pending" />
  );
}
