import type { ReactNode } from 'react';

/** A named amount on a phone's card. */
export function CardLine({ label, children }: { label: string; children: ReactNode }) {
  return (
    <p className="flex justify-between gap-4 text-small">
      <span className="text-ink-soft">{label}</span>
      <span className="numeric font-semibold">{children}</span>
    </p>
  );
}
