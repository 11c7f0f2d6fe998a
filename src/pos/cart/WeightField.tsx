import { DecimalInput } from '#ui/fields/DecimalInput.tsx';

interface WeightFieldProps {
  /** Grams. */
  value: number;
  onChange: (grams: number) => void;
}

export function WeightField({ value, onChange }: WeightFieldProps) {
  return (
    <span className="block w-32">
      <DecimalInput
        value={value || null}
        onChange={(grams) => onChange(grams ?? 0)}
        isWhole
        suffix="gram"
        placeholder="1000"
        aria-label="Berat paket (gram)"
      />
    </span>
  );
}
