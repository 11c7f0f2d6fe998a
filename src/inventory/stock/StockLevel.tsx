import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { isLow, type StockItem } from '#inventory/stock/stocks.ts';

const TEXTS = {
  id: {
    min: 'min. {n}',
    belumTerjual: 'belum ada penjualan 4 minggu',
    saran: 'Saran pesan: {n}',
  },
  en: { belumTerjual: 'no sales in the last 4 weeks', saran: 'Suggested reorder: {n}' },
} satisfies TextDictionary;

type StockLevelProps = Pick<StockItem, 'stock' | 'minStock' | 'unit' | 'reorder' | 'hasVariants'>;

/** How much there is, how little there may be, and what to order when it runs out. */
export function StockLevel({ stock, minStock, unit, reorder, hasVariants }: StockLevelProps) {
  const t = useT(TEXTS);
  const low = isLow(stock, minStock);
  const hint =
    low && !hasVariants && reorder
      ? reorder.suggestQty === null
        ? t('belumTerjual')
        : t('saran', { n: formatNumber(reorder.suggestQty) })
      : t('min', { n: formatNumber(minStock) });
  return (
    <>
      <span className={cn('font-semibold', low && 'text-warning')}>
        {formatNumber(stock)} {unit}
      </span>
      <span className="block text-caption font-normal text-ink-soft">{hint}</span>
    </>
  );
}
