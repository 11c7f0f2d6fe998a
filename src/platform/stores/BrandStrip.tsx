import type { UseQueryResult } from '@tanstack/react-query';
import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { StoreBrandStats } from '#platform/stores/platformStore.ts';

const TEXTS = {
  id: { total: 'Total toko', aktif: '{n} aktif' },
  en: { total: 'Total stores', aktif: '{n} active' },
} satisfies TextDictionary;

interface BrandStripProps {
  stats: UseQueryResult<StoreBrandStats>;
  /** The chosen brand; empty for all. */
  brand: string;
  onBrand: (brand: string) => void;
}

/** How many stores each white-label brand has. A press shows only those of one brand. */
export function BrandStrip({ stats, brand, onBrand }: BrandStripProps) {
  const t = useT(TEXTS);
  if (stats.isPending) return <div aria-busy className="h-20 shrink-0" />;
  // The list does without it.
  if (!stats.data) return null;
  const { total, active, brands } = stats.data;
  const tiles = [{ clientId: '', name: t('total'), total, active }, ...brands];
  return (
    <div className="-mx-1 mt-2 flex shrink-0 [scrollbar-width:none] gap-2 overflow-x-auto p-1 md:-my-1">
      {tiles.map(({ clientId, name, ...count }) => {
        const isChosen = clientId === brand;
        return (
          <button
            key={clientId}
            type="button"
            aria-pressed={isChosen}
            onClick={() => onBrand(isChosen ? '' : clientId)}
            className={cn(
              'numeric min-w-32 shrink-0 rounded-card border border-line bg-surface px-4 py-2 text-left shadow-card hover:bg-surface-muted',
              isChosen && 'border-accent bg-accent-soft hover:bg-accent-soft',
            )}
          >
            <span className="block max-w-48 truncate text-caption text-ink-soft">{name}</span>
            <span className="block text-section font-bold">{formatNumber(count.total)}</span>
            <span className="block text-caption text-success">{t('aktif', { n: count.active })}</span>
          </button>
        );
      })}
    </div>
  );
}
