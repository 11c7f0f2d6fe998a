import { inputClass } from '#ui/inputClass.ts';

interface WeightFieldProps {
  /** Grams. */
  value: number;
  onChange: (grams: number) => void;
}

export function WeightField({ value, onChange }: WeightFieldProps) {
  return (
    <span className="relative block w-32">
      <input
        type="number"
        inputMode="numeric"
        min={100}
        step={100}
        aria-label="Berat paket (gram)"
        value={value || ''}
        placeholder="1000"
        onChange={(event) => onChange(Math.max(0, Number(event.target.value) || 0))}
        className={`${inputClass} numeric pr-14 [appearance:textfield]`}
      />
      <span
        aria-hidden
        className="pointer-events-none absolute top-1/2 right-3 -translate-y-1/2 text-small text-ink-faint"
      >
        gram
      </span>
    </span>
  );
}
