import { useState } from 'react';
import { useT } from '#core/lang.tsx';
import { helpCategories, searchHelpTopics } from '#site/help/catalogue.ts';
import { HelpTopicCard } from '#site/help/HelpTopicCard.tsx';
import type { HelpHit } from '#site/help/help.ts';
import { HELP_TEXTS } from '#site/help/helpTexts.ts';
import { Badge } from '#ui/Badge.tsx';
import { Icon } from '#ui/Icon.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';

const CATEGORIES = helpCategories();
const TOPIC_COUNT = CATEGORIES.reduce((sum, { topics }) => sum + topics.length, 0);

/** What somebody has begun to type into the prerendered page before this script came. */
function typedEarly() {
  const field = globalThis.document?.querySelector<HTMLInputElement>('main [type=search]');
  return { text: field?.value ?? '', isTyping: Boolean(field) && field === document.activeElement };
}

/** The help catalogue to leaf through or to search. */
export function HelpContent() {
  const t = useT(HELP_TEXTS);
  const [early] = useState(typedEarly);
  const [query, setQuery] = useState(early.text);
  const wanted = query.trim();
  return (
    <div>
      <h1 className="flex flex-wrap items-center gap-x-3 gap-y-1 text-hero">
        {t('title')}
        <Badge variant="info" label={t('topikCount', { n: TOPIC_COUNT })} />
      </h1>
      <p className="mt-1 text-ink-soft">{t('subtitle')}</p>
      <a
        href="/panduan/buku/index.html"
        className="mt-5 flex min-h-12 items-center gap-3 rounded-card border border-line bg-surface px-4 py-2 font-semibold text-accent shadow-card hover:bg-accent-soft"
      >
        <Icon name="solar:book-2-bold-duotone" className="size-6" />
        <span className="min-w-0 flex-1 truncate">{t('bukuBanner')}</span>
        <Icon name="solar:arrow-right-linear" />
      </a>
      <SearchBox
        className="mt-3"
        value={query}
        onChange={setQuery}
        placeholder={t('searchPlaceholder')}
        autoFocus={early.isTyping}
      />
      {wanted ? <Results query={wanted} hits={searchHelpTopics(wanted)} /> : <Browse />}
    </div>
  );
}

function Browse() {
  const t = useT(HELP_TEXTS);
  return (
    <div className="mt-8 flex gap-10">
      <nav aria-label={t('daftarIsi')} className="hidden w-60 shrink-0 lg:block">
        <div className="sticky top-18">
          <h2 className="px-3 text-small font-semibold text-ink-faint">{t('daftarIsi')}</h2>
          <ul className="mt-2">
            {CATEGORIES.map(({ id, title, icon }) => (
              <li key={id}>
                <a
                  href={`#${id}`}
                  className="flex min-h-10 items-center gap-2.5 rounded-control px-3 font-medium text-ink-soft hover:bg-accent-soft hover:text-accent"
                >
                  <Icon name={icon} />
                  <span className="truncate">{title}</span>
                </a>
              </li>
            ))}
          </ul>
        </div>
      </nav>
      <div className="flex min-w-0 flex-1 flex-col gap-10">
        {CATEGORIES.map(({ id, title, icon, topics }) => (
          <section key={id} id={id} className="scroll-mt-18">
            <h2 className="flex items-center gap-2.5 text-title">
              <Icon name={icon} className="size-6 text-accent" />
              {title}
              <span className="text-small font-normal text-ink-faint">
                {t('topikCount', { n: topics.length })}
              </span>
            </h2>
            <div className="mt-4 space-y-4">
              {topics.map((topic) => (
                <HelpTopicCard key={topic.id} topic={topic} t={t} />
              ))}
            </div>
          </section>
        ))}
      </div>
    </div>
  );
}

function Results({ query, hits }: { query: string; hits: HelpHit[] }) {
  const t = useT(HELP_TEXTS);
  return (
    <div className="mt-6">
      <p aria-live="polite" className="text-ink-soft">
        {t('hasilUntuk', { n: hits.length, q: query })}
      </p>
      {hits.length === 0 ? (
        <div className="mt-4 flex flex-col items-center gap-3 rounded-card border border-line bg-surface px-4 py-12 text-center text-ink-soft">
          <Icon name="solar:file-search-linear" className="size-10 text-ink-faint" />
          {t('tidakAdaHasil')}
        </div>
      ) : (
        <ul className="mt-4 flex flex-col gap-6">
          {hits.map(({ category, topic }) => (
            <li key={topic.id}>
              <p className="mb-2 flex items-center gap-1.5 text-small text-ink-soft">
                <Icon name={category.icon} className="size-4" />
                {category.title}
              </p>
              <HelpTopicCard topic={topic} t={t} />
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
