import type { ReactNode } from 'react';

/** A word of help below a field. */
export function FieldNote({ children }: { children: ReactNode }) {
  return <p className="mt-1.5 text-caption text-ink-soft">{children}</p>;
}
