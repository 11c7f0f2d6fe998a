import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PpobChange, PpobProduct } from '#ppob/ppobStore.ts';
import { formatCellRupiah } from '#ui/cells/cellMoney.ts';
import type { CellPlace } from '#ui/cells/cellMoves.ts';
import { MoneyCell } from '#ui/cells/MoneyCell.tsx';
import { showInCell } from '#ui/cells/useCellText.ts';

const TEXTS = {
  id: { margin: 'Margin', price: 'Harga Jual', rugi: 'Di bawah harga beli' },
  en: {},
} satisfies TextDictionary;

export type SavePrice = (change: { id: string; body: PpobChange }) => Promise<unknown>;

interface PpobPriceCellProps {
  product: PpobProduct;
  field: 'margin' | 'price';
  save: SavePrice;
  place?: CellPlace;
  className?: string;
}

/** The margin or the price of a product. While one is typed, the other shows what follows from it. */
export function PpobPriceCell({ product, field, save, place, className }: PpobPriceCellProps) {
  const t = useT(TEXTS);
  const { id, name, cost, price } = product;
  const other = field === 'margin' ? 'price' : 'margin';
  const isBelowCost = price < cost;

  function preview(amount: number | undefined) {
    if (amount === undefined) return showInCell(`${id}-${other}`, undefined);
    const follows = field === 'margin' ? cost + amount : Math.max(0, amount - cost);
    showInCell(`${id}-${other}`, formatCellRupiah(follows));
  }

  return (
    <div>
      <MoneyCell
        id={`${id}-${field}`}
        place={place}
        label={`${t(field)} ${name}`}
        value={product[field]}
        onType={preview}
        onCommit={(amount) => {
          // Nothing earned is a margin; no price at all is none.
          if (amount === null && field === 'price') return false;
          const next = amount ?? 0;
          return next !== product[field] && save({ id, body: { [field]: next } });
        }}
        className={cn(className, isBelowCost && 'text-danger')}
      />
      {isBelowCost && field === 'price' && (
        <p className="px-2 text-right text-caption text-danger">{t('rugi')}</p>
      )}
    </div>
  );
}
