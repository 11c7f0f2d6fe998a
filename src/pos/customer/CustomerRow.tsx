import type { ReactNode } from 'react';
import { Icon } from '#ui/Icon.tsx';

interface CustomerRowProps {
  lead: ReactNode;
  name: string;
  badge?: ReactNode;
  detail: string;
  isSelected: boolean;
  onPick: () => void;
}

/** One customer in a list to choose from. */
export function CustomerRow({ lead, name, badge, detail, isSelected, onPick }: CustomerRowProps) {
  return (
    <button
      type="button"
      aria-pressed={isSelected}
      onClick={onPick}
      className="flex min-h-15 w-full items-center gap-3 rounded-control px-3 py-2 text-left hover:bg-surface-muted active:bg-surface-sunken"
    >
      {lead}
      <span className="min-w-0 flex-1">
        {/* A badge that finds no room goes below: the name keeps the line. */}
        <span className="flex flex-wrap items-center gap-x-2">
          <span className={`truncate text-body font-semibold ${isSelected ? 'text-success' : ''}`}>
            {name}
          </span>
          {badge}
        </span>
        <span className="numeric block truncate text-small text-ink-soft">{detail}</span>
      </span>
      {isSelected && <Icon name="solar:check-circle-bold" className="text-success" />}
    </button>
  );
}
