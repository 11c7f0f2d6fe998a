import { type ReactNode, useId } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { Overlay } from '#ui/overlays/Overlay.tsx';
import type { Close } from '#ui/overlays/useBackClose.ts';
import { withWholeNumbers } from '#ui/withWholeNumbers.tsx';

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
export function Modal({
  isOpen,
  onClose,
  title,
  children,
  size = 'md',
  footer,
  closeOnBackdrop,
  onAway = onClose,
  ignoresBack,
}: ModalProps) {
  const t = useT(TEXTS);
  const titleId = useId();
  return (
    <Overlay
      isOpen={isOpen}
      onAway={onAway}
      closeOnBackdrop={closeOnBackdrop}
      ignoresBack={ignoresBack}
      labelledBy={titleId}
      place="z-50 items-end justify-center md:items-center md:p-6 md:short:p-1"
      className={cn(
        'max-h-[92%] w-full animate-slide-up rounded-t-card md:max-h-[min(90dvh,100%)] short:max-h-full md:animate-pop-in md:rounded-card md:pb-0',
        WIDTHS[size],
      )}
    >
      <div aria-hidden className="mx-auto mt-2 h-1 w-9 shrink-0 rounded-full bg-line md:hidden" />
      <div className="flex shrink-0 items-center gap-2 border-b border-line py-2 pr-2 pl-4 md:py-3 md:pr-3 md:pl-6 short:py-0.5">
        <h2 id={titleId} className="line-clamp-2 min-w-0 flex-1 text-section font-bold break-words">
          {withWholeNumbers(title)}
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
      <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain p-4 md:px-6 md:py-5">{children}</div>
      {footer && (
        <div className="shrink-0 border-t border-line px-4 py-3 md:px-6 md:py-4 short:py-2">{footer}</div>
      )}
    </Overlay>
  );
}
