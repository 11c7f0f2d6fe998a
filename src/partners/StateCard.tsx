import type { ReactNode } from 'react';
import { Icon } from '#ui/Icon.tsx';

interface StateCardProps {
  icon: string;
  tone?: string;
  title: string;
  children: ReactNode;
}

/** Says in the middle of the page where things stand. */
export function StateCard({ icon, tone = 'text-ink-faint', title, children }: StateCardProps) {
  return (
    <section className="mx-auto flex w-full max-w-3xl flex-col items-center gap-3 rounded-card border border-line bg-surface px-5 py-10 text-center shadow-card">
      <Icon name={icon} className={`size-12 ${tone}`} />
      <h2 className="text-title">{title}</h2>
      {children}
    </section>
  );
}
