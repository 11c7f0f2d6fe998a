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
  // What is no whole number yet stays as it was typed, or the next digit would make another one: of "2,5" 25.
  const [unfinished, setUnfinished] = useState<string>();
  const set = (typed: string) => {
    setUnfinished(typed === '' || /[.,]/.test(typed) ? typed : undefined);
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
        value={unfinished ?? value}
        placeholder={String(value)}
        onChange={(event) => set(event.target.value)}
        onFocus={(event) => event.target.select()}
        onBlur={() => setUnfinished(undefined)}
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
