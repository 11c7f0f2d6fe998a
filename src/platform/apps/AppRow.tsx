import type { ReactNode } from 'react';

interface AppRowProps {
  icon: ReactNode;
  title: ReactNode;
  badges?: ReactNode;
  /** What identifies it, and its newest build. */
  details: ReactNode;
  /** What can be done with it. */
  children: ReactNode;
}

/** One app of the cashier's kind, with its buttons beside it or, on a phone, below. */
export function AppRow({ icon, title, badges, details, children }: AppRowProps) {
  return (
    <li className="flex flex-col gap-3 py-4 first:pt-0 last:pb-0 xl:flex-row xl:items-center">
      <div className="flex min-w-0 flex-1 gap-3">
        {icon}
        <div className="min-w-0 flex-1">
          <p className="flex flex-wrap items-center gap-2 font-semibold">
            {title}
            {badges}
          </p>
          <div className="text-small break-words text-ink-soft">{details}</div>
        </div>
      </div>
      <div className="flex flex-wrap items-center gap-2">{children}</div>
    </li>
  );
}
