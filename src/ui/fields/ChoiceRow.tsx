import { cn } from '#core/cn.ts';
import { Icon } from '#ui/Icon.tsx';

export interface Choice {
  value: string;
  label: string;
}

interface ChoiceRowProps {
  choice: Choice;
  selected: boolean;
  onPick: (value: string) => void;
  /** "option" inside a list box; otherwise the row is a pressed or unpressed button. */
  role?: 'option';
}

/** One line of a list in which one choice holds. */
export function ChoiceRow({ choice, selected, onPick, role }: ChoiceRowProps) {
  const state = role ? { role, 'aria-selected': selected } : { 'aria-pressed': selected };
  return (
    <button
      type="button"
      {...state}
      onClick={() => onPick(choice.value)}
      className={cn(
        'flex min-h-12 w-full items-center justify-between gap-3 rounded-control px-3 py-2 text-left text-body text-ink pointer-fine:min-h-10',
        selected ? 'bg-accent-soft font-semibold text-accent' : 'hover:bg-surface-muted',
      )}
    >
      {choice.label}
      {selected && <Icon name="solar:check-circle-bold" className="size-4" />}
    </button>
  );
}
