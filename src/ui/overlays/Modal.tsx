import { type ReactNode, type RefObject, useId, useLayoutEffect, useRef } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { Portal } from '#ui/overlays/Portal.tsx';
import { type Close, useBackClose } from '#ui/overlays/useBackClose.ts';
import { useReturnFocus } from '#ui/overlays/useReturnFocus.ts';
import { useScrollLock } from '#ui/overlays/useScrollLock.ts';
import { useTapGuard } from '#ui/overlays/useTapGuard.ts';

const TEXTS = {
  id: { tutup: 'Tutup' },
  en: { tutup: 'Close' },
} satisfies TextDictionary;

const WIDTHS = { sm: 'md:max-w-sm', md: 'md:max-w-md', lg: 'md:max-w-2xl', xl: 'md:max-w-210' } as const;

interface ModalProps {
  isOpen: boolean;
  /** Every way of closing calls this; the caller then sets `isOpen` to false. */
  onClose: () => void;
  title: ReactNode;
  children?: ReactNode;
  size?: keyof typeof WIDTHS;
  /** Stays in sight below a scrolling body. */
  footer?: ReactNode;
  closeOnBackdrop?: boolean;
  /** A press beside the dialog, or Back, where these may close it only after a question. */
  onAway?: Close;
  /** Back leaves the page instead of closing the dialog. */
  ignoresBack?: boolean;
}

/** The one dialog frame: a bottom sheet on phones, a centred dialog on wide screens. */
export function Modal({ isOpen, ignoresBack = false, ...layer }: ModalProps) {
  const panel = useRef<HTMLDivElement>(null);
  useScrollLock(isOpen);
  useBackClose(isOpen && !ignoresBack, layer.onAway ?? layer.onClose);
  useReturnFocus(isOpen, panel);

  if (!isOpen) return null;
  return (
    <Portal>
      <ModalLayer {...layer} panel={panel} />
    </Portal>
  );
}

type LayerProps = Omit<ModalProps, 'isOpen' | 'ignoresBack'> & { panel: RefObject<HTMLDivElement | null> };

function ModalLayer({
  panel,
  onClose,
  title,
  children,
  size = 'md',
  footer,
  closeOnBackdrop = true,
  onAway = onClose,
}: LayerProps) {
  const t = useT(TEXTS);
  const titleId = useId();
  const notePress = useTapGuard();

  useLayoutEffect(() => {
    // A field of the body may have taken the focus already.
    if (!panel.current?.contains(document.activeElement)) panel.current?.focus({ preventScroll: true });
  }, [panel]);

  return (
    <div
      onClickCapture={notePress}
      className="fixed inset-0 z-50 flex items-end justify-center md:items-center md:p-6"
    >
      <div
        aria-hidden
        className="absolute inset-0 touch-none animate-fade-in bg-scrim"
        onClick={closeOnBackdrop ? onAway : undefined}
      />
      <div
        ref={panel}
        role="dialog"
        aria-modal
        aria-labelledby={titleId}
        tabIndex={-1}
        className={cn(
          'relative flex max-h-[92dvh] w-full animate-slide-up flex-col rounded-t-card bg-surface pb-safe text-ink shadow-overlay outline-none',
          'md:max-h-[90dvh] md:animate-pop-in md:rounded-card md:pb-0',
          WIDTHS[size],
        )}
      >
        <div aria-hidden className="mx-auto mt-2 h-1 w-9 shrink-0 rounded-full bg-line md:hidden" />
        <div className="flex shrink-0 items-center gap-2 border-b border-line py-2 pr-2 pl-4 md:py-3 md:pr-3 md:pl-6">
          <h2 id={titleId} className="line-clamp-2 min-w-0 flex-1 text-section font-bold break-words">
            {title}
          </h2>
          <button
            type="button"
            aria-label={t('tutup')}
            onClick={onClose}
            className="relative flex size-10 shrink-0 items-center justify-center rounded-full text-ink-soft transition-colors after:absolute after:-inset-0.5 hover:bg-surface-sunken"
          >
            <Icon name="solar:close-circle-linear" />
          </button>
        </div>
        <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain p-4 md:px-6 md:py-5">
          {children}
        </div>
        {footer && <div className="shrink-0 border-t border-line px-4 py-3 md:px-6 md:py-4">{footer}</div>}
      </div>
    </div>
  );
}
