import type { ReactNode } from 'react';

/** One line of the bill below the goods. */
export function Row({ label, children }: { label: ReactNode; children?: ReactNode }) {
  return (
    <div className="flex min-h-9 items-center gap-2">
      <span className="min-w-0 flex-1 text-ink-soft">{label}</span>
      {children}
    </div>
  );
}

export const Amount = ({ children }: { children: ReactNode }) => (
  <span className="numeric shrink-0 font-medium text-ink">{children}</span>
);

export function TextButton({ onClick, children }: { onClick: () => void; children: ReactNode }) {
  return (
    <button
      type="button"
      onClick={onClick}
      className="relative shrink-0 font-semibold text-accent after:absolute after:-inset-x-2 after:-inset-y-3 hover:text-accent-strong"
    >
      {children}
    </button>
  );
}
