import type { ReactNode } from 'react';
import { Link } from 'react-router';

interface SiteHeaderProps {
  name?: string;
  /** Null for a brand that has none: then its first letter stands there. */
  logoUrl?: string | null;
  /** The page's own links, at the right. */
  children?: ReactNode;
}

/** Stays at the top of every public page and leads home. */
export function SiteHeader({
  name = 'Kalvoro',
  logoUrl = '/brand/kalvoro-mark.png',
  children,
}: SiteHeaderProps) {
  return (
    <header className="sticky top-0 z-20 border-b border-line bg-surface">
      <div className="mx-auto flex h-16 max-w-280 items-center gap-1 px-4 md:gap-2 md:px-6">
        <Link to="/" className="mr-auto flex min-h-11 min-w-0 items-center gap-2.5 text-section font-bold">
          {logoUrl === null ? (
            <span
              aria-hidden
              className="flex size-9 items-center justify-center rounded-control bg-accent text-on-accent"
            >
              {name[0]}
            </span>
          ) : (
            <img src={logoUrl} alt="" width="36" height="36" className="size-9 object-contain" />
          )}
          <span className="truncate">{name}</span>
        </Link>
        {children}
      </div>
    </header>
  );
}
