import { useState } from 'react';
import { cn } from '#core/cn.ts';
import type { Period } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import type { Choice } from '#ui/ChoiceRow.tsx';
import { DateField } from '#ui/DateField.tsx';
import { ToggleChip } from '#ui/ToggleChip.tsx';

const TEXTS = {
  id: { periode: 'Periode', dari: 'Dari', sampai: 'Sampai', terapkan: 'Terapkan' },
  en: { periode: 'Period', dari: 'From', sampai: 'To', terapkan: 'Apply' },
} satisfies TextDictionary;

export interface PeriodFilterProps {
  value: Period;
  onChange: (period: Period) => void;
  /** The choices in their order; "custom" opens two date fields. */
  presets: Choice[];
  /** Keeps the period that holds until own dates are applied, instead of changing at the press on "custom". */
  waitsForDates?: boolean;
  className?: string;
}

/** The days that a screen shows: presets as chips, and a range of one's own. Stands in a toolbar or in a phone's sheet. */
export function PeriodFilter({ value, onChange, presets, waitsForDates, className }: PeriodFilterProps) {
  const t = useT(TEXTS);
  const [picking, setPicking] = useState(false);
  const isCustom = picking || value.preset === 'custom';

  function choose(preset: string) {
    setPicking(preset === 'custom');
    if (preset !== value.preset && !(preset === 'custom' && waitsForDates)) onChange({ ...value, preset });
  }

  return (
    <div className={cn('flex min-w-0 flex-col gap-2 md:flex-row md:flex-wrap md:items-center', className)}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't be laid out like the rest */}
      <div
        role="group"
        aria-label={t('periode')}
        className="-mx-4 flex [scrollbar-width:none] gap-2 overflow-x-auto px-4 py-0.5 md:mx-0 md:px-0"
      >
        {presets.map((preset) => (
          <ToggleChip
            key={preset.value}
            isOn={isCustom ? preset.value === 'custom' : preset.value === value.preset}
            onClick={() => choose(preset.value)}
            className="shrink-0"
          >
            {preset.label}
          </ToggleChip>
        ))}
      </div>
      {isCustom && (
        <OwnDays
          // Days that were applied or reset elsewhere take the place of what was being picked.
          key={`${value.from} ${value.to}`}
          value={value}
          onApply={(days) => onChange({ preset: 'custom', ...days })}
        />
      )}
    </div>
  );
}

function OwnDays({
  value,
  onApply,
}: {
  value: Period;
  onApply: (days: { from: string; to: string }) => void;
}) {
  const t = useT(TEXTS);
  const [from, setFrom] = useState(value.from);
  const [to, setTo] = useState(value.to);
  const isApplied = value.preset === 'custom' && from === value.from && to === value.to;

  return (
    <div className="flex flex-wrap items-center gap-2">
      <DateField
        value={from}
        onChange={setFrom}
        placeholder={t('dari')}
        aria-label={t('dari')}
        className="min-w-0 flex-1 md:w-36 md:flex-none"
      />
      <span aria-hidden className="text-ink-faint">
        –
      </span>
      <DateField
        value={to}
        onChange={setTo}
        placeholder={t('sampai')}
        aria-label={t('sampai')}
        className="min-w-0 flex-1 md:w-36 md:flex-none"
      />
      <Button
        className="w-full md:w-auto"
        disabled={!from || !to || isApplied}
        onClick={() => onApply({ from, to })}
      >
        {t('terapkan')}
      </Button>
    </div>
  );
}
