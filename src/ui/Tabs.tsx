import { cn } from '#core/cn.ts';

interface TabsProps<Value extends string> {
  options: { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
  className?: string;
}

/** Turns between a few lists of one screen. */
export function Tabs<Value extends string>({ options, value, onChange, className }: TabsProps<Value>) {
  return (
    <div role="tablist" className={cn('flex rounded-control bg-surface-sunken p-1 md:w-fit', className)}>
      {options.map((option) => (
        <button
          key={option.value}
          type="button"
          role="tab"
          aria-selected={option.value === value}
          onClick={() => onChange(option.value)}
          className={cn(
            'relative h-9 flex-1 rounded-control px-4 text-body font-semibold whitespace-nowrap transition-colors after:absolute after:-inset-1 md:min-w-32',
            option.value === value ? 'bg-surface text-accent shadow-card' : 'text-ink-soft hover:text-ink',
          )}
        >
          {option.label}
        </button>
      ))}
    </div>
  );
}
