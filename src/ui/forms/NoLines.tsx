import { Icon } from '#ui/Icon.tsx';

interface NoLinesProps {
  onPick: () => void;
  pickLabel: string;
  emptyHint: string;
}

/** Stands in the place of `LineItems` while there are none, also for a page that loads those with the first line. */
export function NoLines({ onPick, pickLabel, emptyHint }: NoLinesProps) {
  return (
    <button
      type="button"
      onClick={() => onPick()}
      className="flex w-full flex-col items-center gap-1 rounded-control border border-dashed border-ink-faint px-4 py-8 text-center hover:bg-surface-muted"
    >
      <Icon name="solar:add-circle-linear" className="size-7 text-accent" />
      <span className="text-body font-semibold text-accent">{pickLabel}</span>
      <span className="text-small text-ink-soft">{emptyHint}</span>
    </button>
  );
}
