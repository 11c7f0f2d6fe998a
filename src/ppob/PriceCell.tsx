import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { CellPlace } from '#ui/cells/cellMoves.ts';
import { MoneyCell } from '#ui/cells/MoneyCell.tsx';
import { showInCell } from '#ui/cells/useCellText.ts';

const TEXTS = {
  id: { margin: 'Margin', price: 'Harga Jual', rugi: 'Di bawah harga beli' },
  en: {},
} satisfies TextDictionary;

interface PriceCellProps {
  product: { id: string; name: string };
  field: 'margin' | 'price';
  value: number;
  /** What the product is bought for. */
  cost: number;
  /** Gets the typed amount, or null from a cell that was emptied. */
  onCommit: (amount: number | null) => unknown;
  place?: CellPlace;
  className?: string;
}

/** A product's margin or its price. While one is typed, the other shows what follows from it. */
export function PriceCell({ product: { id, name }, field, value, cost, onCommit, ...cell }: PriceCellProps) {
  const t = useT(TEXTS);
  const isBelowCost = value < (field === 'margin' ? 0 : cost);
  const saysSo = isBelowCost && field === 'price';

  function preview(amount: number | undefined) {
    const follows = field === 'margin' ? cost + amount! : Math.max(0, amount! - cost);
    const other = field === 'margin' ? 'price' : 'margin';
    showInCell(`${id}-${other}`, amount === undefined ? undefined : formatRupiahTight(follows));
  }

  return (
    <div className="min-w-0">
      <MoneyCell
        {...cell}
        id={`${id}-${field}`}
        label={`${t(field)} ${name}`}
        value={value}
        onType={preview}
        onCommit={onCommit}
        className={cn(
          cell.className,
          isBelowCost && 'text-danger',
          // Lower, so that the warning below it fits into the row too.
          saysSo && cell.place && 'h-6',
        )}
      />
      {saysSo && <p className="pr-2 text-right text-caption text-danger">{t('rugi')}</p>}
    </div>
  );
}
