import { type TextDictionary, useT } from '#core/lang.tsx';
import type { StockOpname } from '#inventory/stockTakes/stockTakes.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: { draft: 'Sedang dihitung', submitted: 'Menunggu diterapkan', reconciled: 'Selesai' },
  en: { draft: 'Being counted', submitted: 'Waiting to be applied', reconciled: 'Done' },
} satisfies TextDictionary;

const LOOKS: Partial<Record<StockOpname['status'], BadgeVariant>> = {
  submitted: 'info',
  reconciled: 'success',
};

/** A status in words; one that this version doesn't know stands as it is. */
export function useStatusText(): (status: StockOpname['status']) => string {
  return useT(TEXTS);
}

export function StockTakeStatus({ status }: Pick<StockOpname, 'status'>) {
  const textOf = useStatusText();
  return <Badge label={textOf(status)} variant={LOOKS[status] ?? 'warning'} />;
}
