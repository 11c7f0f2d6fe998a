import type { ReactNode } from 'react';
import { buildSettings } from '#core/buildSettings.ts';
import { LegalLinks } from '#signIn/LegalLinks.tsx';

/** Ends a public page: the legal pages, and who runs the platform. */
export function SiteFooter({ children }: { children?: ReactNode }) {
  const { name } = buildSettings.operator;
  return (
    <footer className="border-t border-line bg-surface">
      <div className="mx-auto flex max-w-280 flex-col items-center gap-2 px-4 pt-4 pb-8 md:px-6">
        {children}
        <LegalLinks className="text-small text-ink-soft" />
        {name && <p className="text-center text-caption text-ink-faint">Kalvoro dijalankan oleh {name}.</p>}
      </div>
    </footer>
  );
}
