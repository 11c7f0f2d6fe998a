import { Fragment, type ReactNode } from 'react';
import { Link } from 'react-router';
import { headerLinkClass } from '#site/headerLinkClass.ts';
import { SiteFooter } from '#site/SiteFooter.tsx';
import { SiteHeader } from '#site/SiteHeader.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const LINKS = [
  ['/syarat', 'Syarat'],
  ['/privasi', 'Privasi'],
  ['/tentang', 'Tentang'],
] as const;

export const textLinkClass = 'font-semibold text-accent underline';

export interface LegalSection {
  title: string;
  /** A text becomes a paragraph; an element stands as it is. */
  body: ReactNode[];
}

interface LegalFrameProps {
  title: string;
  /** The day of the last change, as it is read. */
  updated?: string;
  intro: ReactNode;
  sections?: LegalSection[];
  children?: ReactNode;
}

/** A long text of the public site with numbered sections. */
export function LegalFrame({ title, updated, intro, sections = [], children }: LegalFrameProps) {
  usePageTitle(`${title} | Kalvoro`, true);
  return (
    <div className="flex min-h-dvh flex-col">
      <SiteHeader>
        <nav aria-label="Tentang Kalvoro" className="-mr-2 flex">
          {LINKS.map(([path, label]) => (
            <Link key={path} to={path} className={headerLinkClass}>
              {label}
            </Link>
          ))}
        </nav>
      </SiteHeader>
      <main className="mx-auto w-full max-w-180 flex-1 px-4 py-10 text-section font-normal text-ink-soft">
        <h1 className="text-hero text-ink">{title}</h1>
        {updated && <p className="mt-1 text-small">Terakhir diperbarui {updated}</p>}
        <div className="mt-5">{intro}</div>
        {sections.map((section, index) => (
          <section key={section.title} className="mt-8">
            <h2 className="text-title text-ink">
              {index + 1}. {section.title}
            </h2>
            {section.body.map((part, i) => (
              <Fragment key={i}>{typeof part === 'string' ? <p className="mt-3">{part}</p> : part}</Fragment>
            ))}
          </section>
        ))}
        {children}
      </main>
      <SiteFooter />
    </div>
  );
}

/** Points that each begin with what they are about. */
export function TermList({ terms }: { terms: [term: string, text: string][] }) {
  return (
    <ul className="mt-3 list-disc space-y-2 pl-5">
      {terms.map(([term, text]) => (
        <li key={term}>
          <b className="font-semibold text-ink">{term}.</b> {text}
        </li>
      ))}
    </ul>
  );
}
