import { useId } from 'react';
import { type Choice, ChoiceRow } from '#ui/fields/ChoiceRow.tsx';
import { ToggleChip } from '#ui/fields/ToggleChip.tsx';

interface FilterOptionGroupProps {
  label: string;
  value: string;
  onChange: (value: string) => void;
  options: Choice[];
  /** Beside each other: a phone's sheet then holds all groups at once. */
  asChips?: boolean;
}

export function FilterOptionGroup({ label, value, onChange, options, asChips }: FilterOptionGroupProps) {
  const labelId = useId();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't be laid out like the rest
    <div role="group" aria-labelledby={labelId}>
      <p id={labelId} className="mb-1 px-3 text-caption font-semibold text-ink-faint">
        {label}
      </p>
      {asChips ? (
        <div className="flex flex-wrap gap-2 px-3">
          {options.map((option) => (
            <ToggleChip
              key={option.value}
              isOn={option.value === value}
              onClick={() => onChange(option.value)}
            >
              {option.label}
            </ToggleChip>
          ))}
        </div>
      ) : (
        options.map((option) => (
          <ChoiceRow key={option.value} choice={option} selected={option.value === value} onPick={onChange} />
        ))
      )}
    </div>
  );
}
