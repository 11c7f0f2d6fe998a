import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = { id: { kembali: 'Kembali' }, en: { kembali: 'Back' } } satisfies TextDictionary;

interface BreadcrumbProps {
  parentLabel: string;
  parentHref: string;
  currentLabel: string;
}

/** The way back to the list: a trail on wide screens, a header with an arrow on phones. */
export function Breadcrumb({ parentLabel, parentHref, currentLabel }: BreadcrumbProps) {
  const t = useT(TEXTS);
  return (
    <>
      <nav className="hidden items-center gap-1.5 text-small text-ink-soft md:flex">
        <Link to={parentHref} className="hover:text-accent">
          {parentLabel}
        </Link>
        <Icon name="solar:alt-arrow-right-linear" className="size-3.5" />
        <span className="font-semibold text-ink">{currentLabel}</span>
      </nav>
      <header className="sticky top-0 z-20 -mx-4 flex h-14 items-center gap-1 border-b border-line bg-surface px-1 md:hidden">
        <Link
          to={parentHref}
          aria-label={t('kembali')}
          className="flex size-11 shrink-0 items-center justify-center"
        >
          <Icon name="solar:arrow-left-linear" />
        </Link>
        <h1 className="truncate pr-3 text-section">{currentLabel}</h1>
      </header>
    </>
  );
}
