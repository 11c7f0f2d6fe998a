import { type TextDictionary, useT } from '#core/lang.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';

const TEXTS = {
  id: { hilang: 'Printer ini tidak ditemukan. Nyalakan dan sambungkan, atau pilih yang lain.' },
  en: { hilang: 'This printer was not found. Turn it on and plug it in, or select another.' },
} satisfies TextDictionary;

interface PrinterSelectFieldProps {
  label: string;
  /** Empty for none. */
  value: string;
  options: string[];
  onChange: (name: string) => void;
  placeholder: string;
  /** What to do, when nothing is chosen but something is needed. */
  missingHint?: string;
}

export function PrinterSelectField({
  label,
  value,
  options,
  onChange,
  placeholder,
  missingHint,
}: PrinterSelectFieldProps) {
  const t = useT(TEXTS);
  const isMissing = value !== '' && !options.includes(value);
  return (
    <FormField label={label} error={isMissing ? t('hilang') : value ? undefined : missingHint}>
      <select value={value} onChange={(event) => onChange(event.target.value)} className={inputClass}>
        <option value="">{placeholder}</option>
        {[...options, ...(isMissing ? [value] : [])].map((name) => (
          <option key={name} value={name}>
            {name}
          </option>
        ))}
      </select>
    </FormField>
  );
}
