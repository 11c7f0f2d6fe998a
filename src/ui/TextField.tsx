import { FieldNote } from '#ui/FieldNote.tsx';
import { FormField } from '#ui/FormField.tsx';
import { inputClass } from '#ui/inputClass.ts';

interface TextFieldProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  required?: boolean;
  /** What the form's `problem` calls it. */
  name?: string;
  /** A word of help below the field. */
  note?: string;
  /** For the field that a dialog opens on. */
  autoFocus?: boolean;
}

/** One line of text in a form. */
export function TextField({
  label,
  value,
  onChange,
  placeholder,
  required,
  name,
  note,
  autoFocus,
}: TextFieldProps) {
  return (
    <FormField label={label} required={required} name={name}>
      <input
        value={value}
        onChange={(event) => onChange(event.target.value)}
        placeholder={placeholder}
        autoComplete="off"
        // biome-ignore lint/a11y/noAutofocus: only as the first field of a dialog that was just opened
        autoFocus={autoFocus}
        className={inputClass}
      />
      {note && <FieldNote>{note}</FieldNote>}
    </FormField>
  );
}
