import { cn } from '#core/cn.ts';

interface SwitchProps {
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** Read out; the text beside the switch is the screen's own. */
  label: string;
  disabled?: boolean;
}

export function Switch({ checked, onChange, label, disabled }: SwitchProps) {
  return (
    <button
      type="button"
      role="switch"
      aria-checked={checked}
      aria-label={label}
      disabled={disabled}
      onClick={() => onChange(!checked)}
      className={cn(
        'relative h-6 w-11 shrink-0 align-middle rounded-full transition-colors after:absolute after:-inset-2.5 disabled:cursor-not-allowed disabled:opacity-50',
        checked ? 'bg-accent' : 'bg-ink-faint',
      )}
    >
      <span
        className={cn(
          'absolute top-0.5 left-0.5 size-5 rounded-full bg-surface shadow-card transition-transform',
          checked && 'translate-x-5',
        )}
      />
    </button>
  );
}
