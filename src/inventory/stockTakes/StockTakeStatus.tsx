import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: { draft: 'Sedang dihitung', submitted: 'Menunggu diterapkan', reconciled: 'Selesai' },
  en: { draft: 'Being counted', submitted: 'Waiting to be applied', reconciled: 'Done' },
} satisfies TextDictionary;

const VARIANTS = new Map<string, BadgeVariant>([
  ['submitted', 'info'],
  ['reconciled', 'success'],
]);

/** A status in words; one that nobody knows stands as it is. */
export function useStatusText() {
  const t = useT(TEXTS);
  return (status: string) => (Object.hasOwn(TEXTS.id, status) ? t(status as keyof typeof TEXTS.id) : status);
}

export function StockTakeStatus({ status }: { status: string }) {
  const textOf = useStatusText();
  return <Badge label={textOf(status)} variant={VARIANTS.get(status) ?? 'warning'} />;
}
