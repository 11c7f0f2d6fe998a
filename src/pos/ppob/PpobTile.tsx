import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PpobPosProduct } from '#ppob/ppobStore.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { cekHarga: 'Mengecek harga…' },
  en: { cekHarga: 'Checking price…' },
} satisfies TextDictionary;

interface PpobTileProps {
  product: PpobPosProduct;
  showOperator: boolean;
  /** For whom it stands in the cart. */
  destination?: string;
  /** The id of the product whose price is being checked. */
  checkedId?: string;
  onPick: (product: PpobPosProduct) => void;
}

export function PpobTile({ product, showOperator, destination, checkedId, onPick }: PpobTileProps) {
  const t = useT(TEXTS);
  const isChecked = checkedId === product.id;
  return (
    <button
      type="button"
      disabled={checkedId !== undefined}
      aria-pressed={destination !== undefined}
      onClick={() => onPick(product)}
      className={cn(
        'relative flex min-h-22 touch-manipulation flex-col rounded-control border border-line bg-surface p-3 text-left select-none enabled:hover:border-accent enabled:active:bg-accent-soft',
        (!product.tokenOk || (checkedId && !isChecked)) && 'opacity-50',
        destination && 'border-success bg-success-soft',
      )}
    >
      {showOperator && product.operator && (
        <span className="text-caption font-semibold tracking-wide text-ink-faint uppercase">
          {product.operator}
        </span>
      )}
      <span className="line-clamp-2 font-medium break-words">{product.name}</span>
      <span className={cn('numeric mt-auto pt-1 text-section font-bold', destination && 'text-success')}>
        {formatRupiahTight(product.price)}
      </span>
      {destination && (
        <span className="numeric flex items-center gap-1 text-caption text-success">
          <Icon name="solar:cart-check-linear" className="size-4" />
          <span className="min-w-0 truncate">{destination}</span>
        </span>
      )}
      {isChecked && (
        <span
          role="status"
          className="absolute inset-0 flex flex-col items-center justify-center gap-1 rounded-control bg-surface text-small text-ink-soft"
        >
          <span
            aria-hidden
            className="size-5 animate-spin rounded-full border-2 border-accent border-r-transparent"
          />
          {t('cekHarga')}
        </span>
      )}
    </button>
  );
}
