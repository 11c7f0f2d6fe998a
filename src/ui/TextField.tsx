import { FieldNote } from '#ui/FieldNote.tsx';
import { FormField } from '#ui/FormField.tsx';
import { inputClass } from '#ui/inputClass.ts';

interface TextFieldProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  required?: boolean;
  /** A word of help below the field. */
  note?: string;
}

/** One line of text in a form. */
export function TextField({ label, value, onChange, placeholder, required, note }: TextFieldProps) {
  return (
    <FormField label={label} required={required}>
      <input
        value={value}
        onChange={(event) => onChange(event.target.value)}
        placeholder={placeholder}
        autoComplete="off"
        className={inputClass}
      />
      {note && <FieldNote>{note}</FieldNote>}
    </FormField>
  );
}
