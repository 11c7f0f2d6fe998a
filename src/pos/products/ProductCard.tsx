import { memo, type ReactNode } from 'react';
import { ProductThumb } from '#catalog/ProductThumb.tsx';
import { cn } from '#core/cn.ts';
import { formatNumber, formatRupiah, formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type GridRow, isSoldOut } from '#pos/products/posCatalog.ts';

const TEXTS = {
  id: { paket: 'PAKET', stok: 'Stok {n}', habis: 'Habis', mulai: 'mulai' },
  en: { paket: 'BUNDLE', stok: 'Stock {n}', habis: 'Out of stock', mulai: 'from' },
} satisfies TextDictionary;

const LOW_STOCK = 5;
/** From here on a price needs the whole width of a tile: cut short it reads like a much smaller one. */
const LONG_PRICE = 1_000_000;

interface ProductCardProps {
  row: GridRow;
  qtyInCart: number;
  /** Whatever the shelf holds: it is made for a later day. */
  isPreOrder: boolean;
  onPress: (row: GridRow) => void;
}

/** One product of the grid. */
export const ProductCard = memo(function ProductCard(props: ProductCardProps) {
  const { row, qtyInCart, onPress } = props;
  const t = useT(TEXTS);
  const { name, stock, hasVariants, isBundle } = row;
  const hasNone = isSoldOut(row, props.isPreOrder);
  const price = row.price < LONG_PRICE ? formatRupiah(row.price) : formatRupiahTight(row.price);
  const tag = hasVariants ? 'VARIAN' : isBundle ? t('paket') : undefined;

  return (
    <button
      type="button"
      aria-disabled={hasNone}
      onClick={() => onPress(row)}
      className={cn(
        'relative flex w-full touch-manipulation contain-content flex-col overflow-hidden rounded-control border border-line bg-surface text-left select-none',
        hasNone ? 'cursor-not-allowed opacity-50' : 'hover:border-accent active:bg-accent-soft',
        qtyInCart > 0 && 'border-accent',
      )}
    >
      <span className="relative block aspect-(--picture-shape) w-full" style={{ backgroundColor: row.color }}>
        <ProductThumb src={row.imageUrl} alt="" initials={row.initials} fill className="text-title" />
        {tag && (
          <span className="absolute top-1.5 left-1.5 rounded-full bg-surface px-2 text-caption font-semibold text-ink-soft">
            {tag}
          </span>
        )}
        {!hasVariants && (
          <span
            className={cn(
              'numeric absolute bottom-1.5 left-1.5 rounded-full bg-surface px-2 text-caption font-medium text-ink-soft',
              stock <= LOW_STOCK && 'bg-warning-soft text-warning',
              stock <= 0 && 'bg-danger-soft text-danger',
            )}
          >
            {t('stok', { n: formatNumber(stock) })}
          </span>
        )}
        {qtyInCart > 0 && (
          <span className="numeric absolute top-1.5 right-1.5 flex h-7 min-w-7 items-center justify-center rounded-full bg-accent px-1.5 text-small font-bold text-on-accent">
            {qtyInCart}
          </span>
        )}
      </span>
      <ProductCardText
        name={name}
        price={
          hasVariants ? (
            // "From" drops out of sight where a long price leaves it no room.
            <span className="flex h-[1lh] flex-wrap-reverse content-end gap-x-1 overflow-hidden">
              <span className="font-normal text-ink-soft">{t('mulai')}</span>
              <span>{price}</span>
            </span>
          ) : (
            price
          )
        }
        note={hasNone && t('habis')}
        className="h-(--text-height)"
      />
    </button>
  );
});

interface ProductCardTextProps {
  name: string;
  price: ReactNode;
  note?: ReactNode;
  className?: string;
}

/**
 * Two lines of name and one of price. The grid measures a sample of it, and gives all tiles that height: its
 * rows are equally tall, and larger letters hide no name.
 */
export function ProductCardText({ name, price, note, className }: ProductCardTextProps) {
  return (
    <span className={cn('flex w-full flex-col justify-between gap-2 px-2 pt-1.5 pb-2', className)}>
      <span className="line-clamp-2 text-small leading-[1.23] font-medium break-words whitespace-pre-line">
        {name}
      </span>
      <span className="flex items-baseline justify-between gap-1">
        <span className="numeric max-w-full shrink-0 truncate text-small font-bold">{price}</span>
        {note && <span className="truncate text-caption font-semibold text-danger">{note}</span>}
      </span>
    </span>
  );
}
