import { useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type Choice, ChoiceRow } from '#ui/fields/ChoiceRow.tsx';
import { Icon } from '#ui/Icon.tsx';
import { toolbarButtonClass } from '#ui/lists/toolbarButtonClass.ts';
import { useOutsidePress } from '#ui/overlays/useOutsidePress.ts';

const TEXTS = { id: { urutkan: 'Urutkan' }, en: { urutkan: 'Sort' } } satisfies TextDictionary;

interface SortPopoverProps {
  value: string;
  onChange: (value: string) => void;
  options: Choice[];
}

export function SortPopover({ value, onChange, options }: SortPopoverProps) {
  const t = useT(TEXTS);
  const [open, setOpen] = useState(false);
  const box = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  useOutsidePress(box, open, () => setOpen(false));
  const current = options.find((option) => option.value === value) ?? options[0];

  return (
    <div ref={box} className="relative">
      <button
        ref={button}
        type="button"
        aria-haspopup="listbox"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
        className={cn(toolbarButtonClass, 'max-w-56', open && 'border-accent text-accent')}
      >
        <Icon name="solar:sort-vertical-bold" className="size-4" />
        <span className="truncate">{current?.label}</span>
        <Icon name="solar:alt-arrow-down-linear" className="size-3.5" />
      </button>
      {open && (
        <div
          role="listbox"
          aria-label={t('urutkan')}
          className="absolute top-full right-0 z-20 mt-1 w-56 rounded-card border border-line bg-surface p-1.5 shadow-raised"
        >
          {options.map((option) => (
            <ChoiceRow
              key={option.value}
              role="option"
              choice={option}
              selected={option.value === value}
              onPick={(picked) => {
                onChange(picked);
                setOpen(false);
                button.current?.focus({ preventScroll: true });
              }}
            />
          ))}
        </div>
      )}
    </div>
  );
}
