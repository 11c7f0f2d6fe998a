import { Link } from 'react-router';
import { cn } from '#core/cn.ts';

const LINKS = [
  ['/syarat', 'Syarat Layanan'],
  ['/privasi', 'Kebijakan Privasi'],
  ['/tentang', 'Tentang Kami'],
] as const;

interface LegalLinksProps {
  /** Starts the app anew, where the session has changed behind its back. */
  reloadDocument?: boolean;
  className?: string;
}

export function LegalLinks({ reloadDocument, className }: LegalLinksProps) {
  return (
    <nav
      aria-label="Informasi hukum"
      className={cn('flex flex-wrap justify-center gap-x-5 text-caption text-ink-faint', className)}
    >
      {LINKS.map(([path, label]) => (
        <Link
          key={path}
          to={path}
          reloadDocument={reloadDocument}
          className="inline-flex min-h-11 items-center hover:text-ink"
        >
          {label}
        </Link>
      ))}
    </nav>
  );
}
