import { type PointerEvent, type ReactNode, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { useBackClose } from '#ui/overlays/useBackClose.ts';

const TEXTS = {
  id: { keranjang: 'Keranjang', tutup: 'Tutup keranjang', ubahTinggi: 'Ubah tinggi keranjang' },
  en: { keranjang: 'Cart', tutup: 'Close cart', ubahTinggi: 'Change height of cart' },
} satisfies TextDictionary;

/** A shorter way of the finger is a tap. */
const SHORTEST_DRAG = 40;

interface RaisedCartProps {
  isCovered: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** The cart over the shop, as high as the finger draws it. */
export function RaisedCart({ isCovered, onClose, children }: RaisedCartProps) {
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
            <IconButton
              icon="solar:close-circle-linear"
              label={t('tutup')}
              onClick={onClose}
              iconClassName="size-6"
              className="absolute right-2"
            />
          )}
        </div>
        {children}
      </div>
    </div>
  );
}
