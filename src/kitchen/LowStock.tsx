import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { SppgSummary } from '#kitchen/sppgRecords.ts';
import { Badge } from '#ui/Badge.tsx';
import { FormCard } from '#ui/forms/FormCard.tsx';

const TEXTS = {
  id: { stokMenipis: 'Stok Bahan Menipis', aman: 'Semua stok bahan aman.', min: 'min' },
  en: { stokMenipis: 'Low Ingredient Stock', aman: 'All ingredient stock is healthy.' },
} satisfies TextDictionary;

/** What has to be bought soon. */
export function LowStock({ summary: { lowStockCount, lowStockItems } }: { summary: SppgSummary }) {
  const t = useT(TEXTS);
  return (
    <FormCard
      title={t('stokMenipis')}
      aside={<Badge variant={lowStockCount > 0 ? 'danger' : 'success'} label={formatNumber(lowStockCount)} />}
    >
      {lowStockItems.length === 0 ? (
        <p className="text-body text-ink-soft">{t('aman')}</p>
      ) : (
        <ul className="-my-2 divide-y divide-line">
          {lowStockItems.map(({ id, name, stock, unit, minStock }) => (
            <li key={id} className="flex items-baseline justify-between gap-3 py-2">
              <span className="min-w-0 break-words">{name}</span>
              <span className="numeric text-right">
                <span className="font-semibold text-danger">
                  {formatNumber(stock)} {unit}
                </span>{' '}
                <span className="text-small text-ink-soft">
                  ({t('min')} {formatNumber(minStock)})
                </span>
              </span>
            </li>
          ))}
        </ul>
      )}
    </FormCard>
  );
}
