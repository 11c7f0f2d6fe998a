import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { readQty } from '#ui/fields/readDecimal.ts';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = {
  id: { kurangi: 'Kurangi', tambah: 'Tambah' },
  en: { kurangi: 'Fewer', tambah: 'More' },
} satisfies TextDictionary;

interface QtyStepperProps {
  /** What is counted, read out before the number. */
  label: string;
  value: number;
  onChange: (qty: number) => void;
  max?: number;
}

/** How many pieces: typed, or one more or fewer. */
export function QtyStepper({ label, value, onChange, max }: QtyStepperProps) {
  const t = useT(TEXTS);
  // An emptied field stays empty until the next digit: a 1 in it would stand before what is typed.
  const [emptied, setEmptied] = useState(false);
  const set = (typed: string) => {
    setEmptied(typed === '');
    onChange(readQty(typed, max));
  };

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't be laid out like the rest
    <div
      role="group"
      aria-label={label}
      className="inline-flex items-center rounded-control border border-field bg-surface focus-within:border-accent"
    >
      <IconButton
        icon="solar:minus-circle-linear"
        label={t('kurangi')}
        disabled={value <= 1}
        onClick={() => set(String(value - 1))}
      />
      <input
        inputMode="numeric"
        autoComplete="off"
        aria-label={label}
        value={emptied ? '' : value}
        placeholder={String(value)}
        onChange={(event) => set(event.target.value)}
        onFocus={(event) => event.target.select()}
        onBlur={() => setEmptied(false)}
        className="numeric h-10 w-11 bg-transparent text-center text-input outline-none md:text-body"
      />
      <IconButton
        icon="solar:add-circle-linear"
        label={t('tambah')}
        disabled={max !== undefined && value >= max}
        onClick={() => set(String(value + 1))}
      />
    </div>
  );
}
