import { useId, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type SelectOption, SelectOptions } from '#ui/fields/SelectOptions.tsx';
import { Icon } from '#ui/Icon.tsx';
import { FloatingPanel } from '#ui/overlays/FloatingPanel.tsx';
import { useOutsidePress } from '#ui/overlays/useOutsidePress.ts';

const TEXTS = {
  id: { pilih: 'Pilih…' },
  en: { pilih: 'Select…' },
} satisfies TextDictionary;

/** A longer list has a search box unless told otherwise. */
const MOST_WITHOUT_SEARCH = 6;
/** With less room than this below it, the panel opens upward. */
const PANEL_ROOM = 280;

interface SearchableSelectProps<Id extends string | number> {
  options: SelectOption<Id>[];
  /** Compared strictly with the options' ids; anything else selects nothing. */
  value?: Id | '' | null;
  /** Gets the picked option's id, or the empty text when the selection is cleared. */
  onChange: (id: Id | '') => void;
  placeholder?: string;
  /** For the outer box: its width, its place in a row. */
  className?: string;
  disabled?: boolean;
  searchable?: boolean;
  allowClear?: boolean;
}

export function SearchableSelect<Id extends string | number = string>({
  options,
  value,
  onChange,
  placeholder,
  className,
  disabled = false,
  searchable = options.length > MOST_WITHOUT_SEARCH,
  allowClear = false,
}: SearchableSelectProps<Id>) {
  const t = useT(TEXTS);
  const [open, setOpen] = useState(false);
  const [upward, setUpward] = useState(false);
  const box = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  const id = useId();
  useOutsidePress(box, open, () => setOpen(false));

  const selected = options.find((option) => option.id === value);

  function toggle() {
    const below = window.innerHeight - box.current!.getBoundingClientRect().bottom;
    setUpward(below < PANEL_ROOM);
    setOpen(!open);
  }

  function pick(picked: Id | '') {
    onChange(picked);
    setOpen(false);
    button.current?.focus({ preventScroll: true });
  }

  return (
    <div ref={box} className={cn('relative min-w-0', className)}>
      <button
        ref={button}
        id={`${id}button`}
        type="button"
        disabled={disabled}
        aria-expanded={open && !disabled}
        aria-controls={open ? `${id}panel` : undefined}
        onClick={toggle}
        className={cn(
          'flex h-11 w-full items-center gap-2 rounded-control border border-field bg-surface px-3 text-left text-input transition-colors md:text-body',
          'disabled:cursor-not-allowed disabled:opacity-60 aria-expanded:border-accent aria-invalid:border-danger',
        )}
      >
        <span className={cn('min-w-0 flex-1 truncate', selected ? 'text-ink' : 'text-ink-faint')}>
          {selected ? selected.name : (placeholder ?? t('pilih'))}
        </span>
        <Icon
          name="solar:alt-arrow-down-linear"
          className={cn('size-4 text-ink-faint transition-transform', open && 'rotate-180')}
        />
      </button>
      {open && !disabled && (
        <FloatingPanel id={`${id}panel`} anchor={button} upward={upward}>
          <SelectOptions
            options={options}
            value={value}
            onPick={pick}
            searchable={searchable}
            clearable={allowClear && value !== '' && value != null}
          />
        </FloatingPanel>
      )}
    </div>
  );
}
