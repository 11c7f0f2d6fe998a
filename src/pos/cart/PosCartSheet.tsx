import { type PointerEvent, type ReactNode, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiahSpaced } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { useBackClose } from '#ui/useBackClose.ts';

const TEXTS = {
  id: {
    keranjang: 'Keranjang',
    keranjangKosong: 'Keranjang kosong',
    itemDanTotal: '{n} item · {total}',
    tutup: 'Tutup keranjang',
    ubahTinggi: 'Ubah tinggi keranjang',
  },
  en: {
    keranjang: 'Cart',
    keranjangKosong: 'Cart is empty',
    itemDanTotal: '{n} items · {total}',
    tutup: 'Close cart',
    ubahTinggi: 'Change height of cart',
  },
} satisfies TextDictionary;

/** A shorter way of the finger is a tap. */
const SHORTEST_DRAG = 40;

interface PosCartSheetProps {
  itemCount: number;
  total: number;
  isOpen: boolean;
  /** A dialog stands over the cart: Back closes that one alone. */
  isCovered: boolean;
  onOpenChange: (isOpen: boolean) => void;
  /** The cart, drawn while the sheet is open. */
  children: ReactNode;
}

/** On phones: the bar with the cart's total, and the cart that rises from it. */
export function PosCartSheet(props: PosCartSheetProps) {
  const { itemCount, total, isOpen, isCovered, onOpenChange, children } = props;
  const t = useT(TEXTS);
  const summary = t('itemDanTotal', { n: itemCount, total: formatRupiahSpaced(total) });
  return (
    <>
      <div className="border-t border-line bg-surface pb-safe md:hidden">
        <button
          type="button"
          onClick={() => onOpenChange(true)}
          className={cn(
            'numeric m-3 flex h-13 w-[calc(100%-24px)] items-center justify-center gap-3 rounded-control text-section font-semibold',
            itemCount > 0
              ? 'bg-accent text-on-accent active:bg-accent-strong'
              : 'bg-surface-sunken text-ink-soft',
          )}
        >
          <span className="relative">
            <Icon name="solar:cart-large-2-linear" className="size-6" />
            {itemCount > 0 && (
              <span
                aria-hidden
                className="absolute -top-2 -right-3 flex h-5 min-w-5 items-center justify-center rounded-full bg-success px-1 text-caption font-bold text-on-accent"
              >
                {itemCount}
              </span>
            )}
          </span>
          <span>{itemCount > 0 ? summary : t('keranjangKosong')}</span>
        </button>
      </div>
      {isOpen && (
        <Sheet isCovered={isCovered} onClose={() => onOpenChange(false)}>
          {children}
        </Sheet>
      )}
    </>
  );
}

interface SheetProps {
  isCovered: boolean;
  onClose: () => void;
  children: ReactNode;
}

function Sheet({ isCovered, onClose, children }: SheetProps) {
  const t = useT(TEXTS);
  const [isExpanded, setExpanded] = useState(true);
  const dragStart = useRef<number>(undefined);
  useBackClose(!isCovered, () => {
    // A note or a quantity that is being typed counts, as it does with a tap beside its field.
    (document.activeElement as HTMLElement | null)?.blur();
    onClose();
  });

  function endDrag(event: PointerEvent) {
    if (dragStart.current === undefined) return;
    const down = event.clientY - dragStart.current;
    dragStart.current = undefined;
    if (Math.abs(down) <= SHORTEST_DRAG) setExpanded(!isExpanded);
    else if (down < 0) setExpanded(true);
    else if (isExpanded) setExpanded(false);
    else onClose();
  }

  return (
    <div className="fixed inset-0 z-40 flex flex-col justify-end md:hidden">
      {!isExpanded && (
        <div aria-hidden className="absolute inset-0 touch-none animate-fade-in bg-scrim" onClick={onClose} />
      )}
      <div
        role="dialog"
        aria-label={t('keranjang')}
        className={cn(
          'relative flex animate-slide-up flex-col overflow-hidden bg-surface pb-safe shadow-overlay',
          isExpanded ? 'h-dvh' : 'max-h-[85dvh] rounded-t-card',
        )}
      >
        <div className="relative flex h-11 shrink-0 items-center justify-center">
          <button
            type="button"
            aria-label={t('ubahTinggi')}
            aria-expanded={isExpanded}
            onPointerDown={(event) => {
              dragStart.current = event.clientY;
              event.currentTarget.setPointerCapture(event.pointerId);
            }}
            onPointerUp={endDrag}
            onKeyDown={(event) => {
              if (event.key === 'Enter' || event.key === ' ') setExpanded(!isExpanded);
            }}
            className="flex h-full w-full touch-none items-center justify-center"
          >
            <span className="h-1 w-10 rounded-full bg-line" />
          </button>
          {isExpanded && (
            <button
              type="button"
              aria-label={t('tutup')}
              onClick={onClose}
              className="absolute right-2 flex size-11 items-center justify-center rounded-full text-ink-soft hover:bg-surface-sunken"
            >
              <Icon name="solar:close-circle-linear" className="size-6" />
            </button>
          )}
        </div>
        {children}
      </div>
    </div>
  );
}
