import { SHORTEST_BRAND_ID, toBrandId } from '#partners/application.ts';
import type { BrandIdCheck } from '#partners/useBrandIdCheck.ts';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { tidyTyped } from '#ui/fields/tidyTyped.ts';
import { Icon } from '#ui/Icon.tsx';

interface BrandIdFieldProps {
  value: string;
  onChange: (id: string) => void;
  check: BrandIdCheck;
}

/** Says while it is typed whether the brand's address is still free. */
export function BrandIdField({ value, onChange, check }: BrandIdFieldProps) {
  const isLongEnough = toBrandId(value).length >= SHORTEST_BRAND_ID;
  return (
    <FormField label="ID merek (untuk alamat)" required name="id" error={check.taken}>
      <span className="relative block">
        <input
          value={value}
          onChange={(event) => onChange(tidyTyped(event.target, (text) => text.toLowerCase()))}
          placeholder="mis. berkah"
          autoComplete="off"
          autoCapitalize="none"
          spellCheck={false}
          className={`${inputClass} pr-10`}
        />
        <span role="status" className="absolute inset-y-0 right-3 flex items-center">
          {isLongEnough && <Mark check={check} />}
        </span>
      </span>
      <FieldNote>Huruf kecil, angka, strip. 3-20 karakter, tanpa strip di ujung.</FieldNote>
    </FormField>
  );
}

function Mark({ check }: { check: BrandIdCheck }) {
  if (check.isChecking)
    return <Icon name="solar:refresh-linear" label="Mengecek" className="animate-spin text-ink-faint" />;
  if (check.taken)
    return <Icon name="solar:close-circle-bold" label="Tidak tersedia" className="text-danger" />;
  return check.isFree ? (
    <Icon name="solar:check-circle-bold" label="Tersedia" className="text-success" />
  ) : null;
}
