import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { DismissibleBanner } from '#ui/DismissibleBanner.tsx';
import { Icon } from '#ui/Icon.tsx';

interface DebtNoticeProps {
  storageKey: string;
  children: ReactNode;
  /** The screen of the other debts. */
  link: { label: string; href: string };
}

/** Says which debts a screen shows, and where the others are. */
export function DebtNotice({ storageKey, children, link }: DebtNoticeProps) {
  return (
    <DismissibleBanner
      storageKey={storageKey}
      className="hidden rounded-control bg-info-soft px-4 py-3 text-small min-[640px]:flex"
    >
      <div className="flex gap-3">
        <Icon name="solar:info-circle-linear" className="text-info" />
        <p>
          {children}{' '}
          <Link to={link.href} className="font-semibold text-accent underline underline-offset-2">
            {link.label}
          </Link>
          .
        </p>
      </div>
    </DismissibleBanner>
  );
}
