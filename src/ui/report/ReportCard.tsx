import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';

interface ReportCardProps {
  title: ReactNode;
  subtitle?: ReactNode;
  /** At the right of the title: a link, a search. */
  aside?: ReactNode;
  className?: string;
  children: ReactNode;
}

/** One question of a report and its answer: a chart, a table, a few bars. */
export function ReportCard({ title, subtitle, aside, className, children }: ReportCardProps) {
  return (
    <section
      className={cn(
        'flex min-w-0 flex-col gap-4 rounded-card border border-line bg-surface p-4 shadow-card md:p-5',
        className,
      )}
    >
      <header className="flex flex-wrap items-center gap-x-4 gap-y-2">
        <div className="min-w-0 flex-1">
          <h2 className="text-section">{title}</h2>
          {subtitle && <p className="text-small text-ink-soft">{subtitle}</p>}
        </div>
        {aside}
      </header>
      {children}
    </section>
  );
}
