import { useLayoutEffect, useRef } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { Portal } from '#ui/overlays/Portal.tsx';
import { useBackClose } from '#ui/overlays/useBackClose.ts';
import { useReturnFocus } from '#ui/overlays/useReturnFocus.ts';
import { useScrollLock } from '#ui/overlays/useScrollLock.ts';

const TEXTS = { id: { tutup: 'Tutup' }, en: { tutup: 'Close' } } satisfies TextDictionary;

interface QrisZoomProps {
  imageUrl: string;
  amount: string;
  /** How it closes. */
  hint: string;
  onClose: () => void;
}

/** The QR code as large as the screen allows, for a customer on the other side of the counter. */
export function QrisZoom(props: QrisZoomProps) {
  const layer = useRef<HTMLDivElement>(null);
  useScrollLock(true);
  useBackClose(true, props.onClose);
  useReturnFocus(true, layer);
  return (
    <Portal>
      <div ref={layer}>
        <ZoomLayer {...props} />
      </div>
    </Portal>
  );
}

function ZoomLayer({ imageUrl, amount, hint, onClose }: QrisZoomProps) {
  const t = useT(TEXTS);
  const closeButton = useRef<HTMLButtonElement>(null);
  useLayoutEffect(() => closeButton.current?.focus({ preventScroll: true }), []);
  return (
    <div
      role="dialog"
      aria-modal
      aria-label="QRIS"
      className="fixed inset-0 z-50 flex animate-fade-in flex-col items-center justify-center gap-4 bg-scrim p-4"
    >
      <div aria-hidden className="absolute inset-0" onClick={onClose} />
      <div className="relative flex max-h-[80dvh] w-full max-w-lg flex-col items-center gap-3 rounded-card bg-surface p-4 shadow-overlay">
        <img src={imageUrl} alt="QRIS" className="min-h-0 w-full object-contain" />
        <p className="numeric text-hero text-ink">{amount}</p>
        <p className="text-small text-ink-soft">{hint}</p>
      </div>
      <button
        ref={closeButton}
        type="button"
        aria-label={t('tutup')}
        onClick={onClose}
        className="absolute top-3 right-3 flex size-11 items-center justify-center rounded-full bg-surface text-ink shadow-raised"
      >
        <Icon name="solar:close-circle-linear" className="size-6" />
      </button>
    </div>
  );
}
