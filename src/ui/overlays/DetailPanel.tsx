import { type ReactNode, useId } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { Overlay } from '#ui/overlays/Overlay.tsx';

const TEXTS = {
  id: { tutup: 'Tutup', kembali: 'Kembali ke daftar' },
  en: { tutup: 'Close', kembali: 'Back to list' },
} satisfies TextDictionary;

interface DetailPanelProps {
  isOpen: boolean;
  onClose: () => void;
  title: ReactNode;
  /** Under the title: a date, a status. */
  subtitle?: ReactNode;
  children: ReactNode;
  /** What can be done with the record; it stays in sight. */
  footer?: ReactNode;
}

/** One record of a list, whole: at the right edge on wide screens, over the list on phones. */
export function DetailPanel({ isOpen, onClose, title, subtitle, children, footer }: DetailPanelProps) {
  const t = useT(TEXTS);
  const titleId = useId();
  return (
    <Overlay
      isOpen={isOpen}
      onAway={onClose}
      labelledBy={titleId}
      place="z-40 justify-end"
      className="h-full w-full animate-slide-up md:w-115 md:animate-fade-in"
    >
      <header className="flex shrink-0 items-center gap-1 border-b border-line py-2 pr-2 pl-1 md:pl-5">
        <IconButton
          icon="solar:arrow-left-linear"
          label={t('kembali')}
          onClick={onClose}
          className="md:hidden"
        />
        <div className="min-w-0 flex-1 py-1">
          <h2 id={titleId} className="flex flex-wrap items-center gap-2 text-section font-bold break-words">
            {title}
          </h2>
          {subtitle && <div className="text-small break-words text-ink-soft">{subtitle}</div>}
        </div>
        <IconButton
          icon="solar:close-circle-linear"
          label={t('tutup')}
          onClick={onClose}
          className="hidden md:flex"
        />
      </header>
      <div className="flex min-h-0 flex-1 flex-col gap-4 overflow-y-auto overscroll-contain bg-surface-muted p-4 md:px-5">
        {children}
      </div>
      {footer && (
        // Hidden while the record has no steps left.
        <footer className="shrink-0 border-t border-line px-4 py-3 has-[>:only-child:empty]:hidden md:px-5">
          {footer}
        </footer>
      )}
    </Overlay>
  );
}
