import { cn } from '#core/cn.ts';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Icon } from '#ui/Icon.tsx';

interface SearchBoxProps {
  value: string;
  onChange: (value: string) => void;
  placeholder: string;
  className?: string;
  /** For a search that a dialog opens with. */
  autoFocus?: boolean;
  /** For a search that starts only when asked. */
  onEnter?: () => void;
  onFocus?: () => void;
}

/** The search field of a toolbar on wide screens. */
export function SearchBox({
  value,
  onChange,
  placeholder,
  className,
  autoFocus,
  onEnter,
  onFocus,
}: SearchBoxProps) {
  return (
    <label className={cn('relative block', className)}>
      <Icon
        name="solar:magnifer-linear"
        className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-faint"
      />
      <input
        type="search"
        // biome-ignore lint/a11y/noAutofocus: the caller opened it to search
        autoFocus={autoFocus}
        value={value}
        onFocus={onFocus}
        onChange={(event) => onChange(event.target.value)}
        onKeyDown={(event) => {
          if (event.key !== 'Enter') return;
          event.preventDefault();
          // What a scanner reads next is another search, not more of this one.
          event.currentTarget.select();
          onEnter?.();
        }}
        placeholder={placeholder}
        aria-label={placeholder}
        className={cn(inputClass, 'pl-9 text-ellipsis')}
      />
    </label>
  );
}
