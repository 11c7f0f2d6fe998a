import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { useBackClose } from '#ui/overlays/useBackClose.ts';
import { useMinWidth } from '#ui/useMinWidth.ts';

const TEXTS = {
  id: { kembali: 'Kembali ke daftar' },
  en: { kembali: 'Back to list' },
} satisfies TextDictionary;

interface TwoPanesProps {
  list: ReactNode;
  /** Whether a phone, or an upright tablet, shows what was opened in place of the list. */
  isOpened: boolean;
  onBack: () => void;
  /** What was opened of the list. */
  children: ReactNode;
}

/** A list with what was opened of it at its side, such as messages. It fills the window. */
export function TwoPanes({ list, isOpened, onBack, children }: TwoPanesProps) {
  const t = useT(TEXTS);
  const isNarrow = useMinWidth('lg') === false;
  useBackClose(isNarrow && isOpened, onBack, { isPane: true });
  return (
    <div
      data-fills-window="always"
      data-fills-phone={isOpened ? '' : undefined}
      className={cn('-mx-4 flex min-h-0 flex-1 bg-surface md:-m-6', !isOpened && '-mt-4')}
    >
      <section
        className={cn(
          'min-h-0 w-full flex-col border-line lg:flex lg:w-80 lg:shrink-0 lg:border-r xl:w-96',
          isOpened ? 'hidden' : 'flex',
        )}
      >
        {list}
      </section>
      <section className={cn('min-h-0 min-w-0 flex-1 flex-col lg:flex', isOpened ? 'flex' : 'hidden')}>
        <button
          type="button"
          onClick={onBack}
          className="flex h-11 shrink-0 items-center gap-2 border-b border-line px-4 text-body font-semibold text-ink-soft lg:hidden"
        >
          <Icon name="solar:arrow-left-linear" />
          {t('kembali')}
        </button>
        {children}
      </section>
    </div>
  );
}
