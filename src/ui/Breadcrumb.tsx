import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { TopbarTitle } from '#ui/TopbarSlots.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const TEXTS = { id: { kembali: 'Kembali' }, en: { kembali: 'Back' } } satisfies TextDictionary;

interface BreadcrumbProps {
  parentLabel: string;
  parentHref: string;
  currentLabel: string;
}

/**
 * The title of a page below a list, with the way back. On phones the page has the whole screen: this
 * header takes the place of the app's own bars.
 */
export function Breadcrumb({ parentLabel, parentHref, currentLabel }: BreadcrumbProps) {
  const t = useT(TEXTS);
  usePageTitle(currentLabel);
  return (
    <>
      <TopbarTitle>
        <div className="flex items-center xl:gap-2">
          <Link
            to={parentHref}
            aria-label={parentLabel}
            className="-ml-3 flex h-11 min-w-11 shrink-0 items-center justify-center gap-2 text-ink-soft hover:text-accent xl:ml-0"
          >
            <Icon name="solar:arrow-left-linear" className="xl:hidden" />
            <span className="hidden xl:inline">{parentLabel}</span>
            <Icon name="solar:alt-arrow-right-linear" className="hidden size-4 xl:block" />
          </Link>
          <h1 className="line-clamp-2 text-section xl:text-title">{currentLabel}</h1>
        </div>
      </TopbarTitle>
      <header
        data-fills-phone
        className="sticky top-0 z-20 -mx-4 flex h-14 items-center gap-1 border-b border-line bg-surface px-1 md:hidden"
      >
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
