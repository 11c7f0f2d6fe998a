import type { ReactNode } from 'react';

interface SettingLineProps {
  title: string;
  note?: ReactNode;
  /** What can be done about it, or how it stands. */
  children?: ReactNode;
}

/** One line of a card: what it is about, and its button or state at the right. */
export function SettingLine({ title, note, children }: SettingLineProps) {
  return (
    <div className="flex flex-wrap items-center gap-x-4 gap-y-3 border-t border-line pt-4">
      <div className="min-w-48 flex-1">
        <h3 className="text-body font-semibold">{title}</h3>
        {note && <p className="mt-0.5 text-caption text-ink-soft">{note}</p>}
      </div>
      {children}
    </div>
  );
}
