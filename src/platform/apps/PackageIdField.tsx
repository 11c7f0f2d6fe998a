import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';

const TEXTS = { id: { terkunci: 'terkunci' }, en: { terkunci: 'locked' } } satisfies TextDictionary;

interface PackageIdFieldProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  isLocked: boolean;
  placeholder: string;
  note: string;
}

/** The name by which Android and Google Play tell apps apart. The backend decides whether it may still change. */
export function PackageIdField({ label, value, onChange, isLocked, placeholder, note }: PackageIdFieldProps) {
  const t = useT(TEXTS);
  return (
    <FormField
      label={
        <span className="inline-flex items-center gap-2">
          {label}
          {isLocked && <Badge label={t('terkunci')} variant="warning" />}
        </span>
      }
    >
      <input
        value={value}
        onChange={(event) => onChange(event.target.value)}
        placeholder={placeholder}
        spellCheck={false}
        autoCapitalize="none"
        autoComplete="off"
        className={`${inputClass} font-mono`}
      />
      <FieldNote>{note}</FieldNote>
    </FormField>
  );
}
