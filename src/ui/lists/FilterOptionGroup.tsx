import { useId } from 'react';
import { type Choice, ChoiceRow } from '#ui/fields/ChoiceRow.tsx';

interface FilterOptionGroupProps {
  label: string;
  value: string;
  onChange: (value: string) => void;
  options: Choice[];
}

export function FilterOptionGroup({ label, value, onChange, options }: FilterOptionGroupProps) {
  const labelId = useId();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't be laid out like the rest
    <div role="group" aria-labelledby={labelId}>
      <p id={labelId} className="mb-1 px-3 text-caption font-semibold text-ink-faint">
        {label}
      </p>
      {options.map((option) => (
        <ChoiceRow key={option.value} choice={option} selected={option.value === value} onPick={onChange} />
      ))}
    </div>
  );
}
