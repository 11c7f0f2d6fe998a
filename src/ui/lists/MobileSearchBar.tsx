import { useRef } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CountBadge } from '#ui/CountBadge.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { hapusCari: 'Hapus pencarian', bukaFilter: 'Buka filter' },
  en: { hapusCari: 'Clear search', bukaFilter: 'Open filter' },
} satisfies TextDictionary;

interface MobileSearchBarProps {
  value: string;
  onChange: (value: string) => void;
  placeholder: string;
  /** Without it the bar has no filter button. */
  onFilterClick?: () => void;
  activeFilterCount?: number;
}

/** The phone's search field; it stays at the top while the list scrolls under it. */
export function MobileSearchBar({
  value,
  onChange,
  placeholder,
  onFilterClick,
  activeFilterCount = 0,
}: MobileSearchBarProps) {
  const t = useT(TEXTS);
  const input = useRef<HTMLInputElement>(null);

  return (
    <div className="sticky top-0 z-10 -mx-4 bg-surface-muted px-4 py-3">
      <div className="flex h-12 items-center rounded-control border border-field bg-surface pl-3 shadow-card focus-within:border-accent">
        <Icon name="solar:magnifer-linear" className="text-ink-faint" />
        <input
          ref={input}
          type="search"
          enterKeyHint="search"
          value={value}
          onChange={(event) => onChange(event.target.value)}
          // The keyboard gives way to what was found.
          onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
          placeholder={placeholder}
          aria-label={placeholder}
          className="h-full min-w-0 flex-1 appearance-none bg-transparent px-2 text-input text-ellipsis text-ink outline-none [&::-webkit-search-cancel-button]:hidden"
        />
        {value !== '' && (
          <button
            type="button"
            aria-label={t('hapusCari')}
            onClick={() => {
              onChange('');
              input.current?.focus();
            }}
            className="flex size-11 items-center justify-center text-ink-faint"
          >
            <Icon name="solar:close-circle-bold" />
          </button>
        )}
        {onFilterClick && (
          <button
            type="button"
            aria-label={t('bukaFilter')}
            onClick={onFilterClick}
            className="relative flex h-full w-12 items-center justify-center border-l border-line text-ink-soft"
          >
            <Icon name="solar:tuning-2-linear" className="size-5.5" />
            <CountBadge count={activeFilterCount} />
          </button>
        )}
      </div>
    </div>
  );
}
