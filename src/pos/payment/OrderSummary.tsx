import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { SnapshotLines, SnapshotTotals } from '#pos/cart/SnapshotLines.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { ringkasanPesanan: 'Ringkasan Pesanan' },
  en: { ringkasanPesanan: 'Order Summary' },
} satisfies TextDictionary;

export const countItems = ({ items }: PosCartSnapshot) => items.reduce((sum, { qty }) => sum + qty, 0);

/** On phones: one line that opens to the goods being paid. */
export function OrderSummaryBar({ cart }: { cart: PosCartSnapshot }) {
  const t = useT(TEXTS);
  const [isOpen, setOpen] = useState(false);
  return (
    <div className="shrink-0 border-y border-line bg-surface-muted md:hidden">
      {/* Messages cover this line for a while, and neither the amount above it nor the ways to pay below. */}
      <style>{'@media (width < 48rem) { :root { --messages-top: 3.5rem } }'}</style>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-label={t('ringkasanPesanan')}
        onClick={() => setOpen(!isOpen)}
        className="flex h-11 w-full items-center gap-2 px-4 text-small text-ink-soft"
      >
        <Icon name="solar:bag-4-linear" className="size-4" />
        <span className="numeric min-w-0 flex-1 truncate text-left">
          {[`${countItems(cart)} item`, cart.invoiceNo].filter(Boolean).join(' · ')}
        </span>
        <Icon
          name="solar:alt-arrow-down-linear"
          className={cn('size-4 transition-transform', isOpen && 'rotate-180')}
        />
      </button>
      {isOpen && (
        <div className="max-h-[40dvh] overflow-y-auto overscroll-contain border-t border-line bg-surface">
          <SnapshotLines items={cart.items} />
          <div className="border-t border-line px-4 py-3">
            <SnapshotTotals cart={cart} />
          </div>
        </div>
      )}
    </div>
  );
}

/** On wide screens: the goods being paid, in a column of their own. */
export function OrderSummaryColumn({ cart }: { cart: PosCartSnapshot }) {
  const t = useT(TEXTS);
  return (
    <aside className="hidden w-85 shrink-0 flex-col border-r border-line bg-surface md:flex lg:w-100">
      <h2 className="flex h-14 shrink-0 items-center border-b border-line px-4 text-section">
        {t('ringkasanPesanan')}
      </h2>
      <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain">
        <SnapshotLines items={cart.items} />
      </div>
      <div className="border-t border-line px-4 py-3">
        <SnapshotTotals cart={cart} />
      </div>
    </aside>
  );
}
