import { inputClass } from '#ui/fields/inputClass.ts';
import { tidyTyped } from '#ui/fields/tidyTyped.ts';

interface CodeInputProps {
  value: string;
  onChange: (code: string) => void;
  placeholder?: string;
  disabled?: boolean;
}

const inCapitals = (text: string) => text.toUpperCase();

/** For a code in capitals, such as a voucher's. */
export function CodeInput({ value, onChange, placeholder, disabled }: CodeInputProps) {
  return (
    <input
      value={value}
      onChange={(event) => onChange(tidyTyped(event.target, inCapitals))}
      placeholder={placeholder}
      disabled={disabled}
      autoComplete="off"
      autoCapitalize="characters"
      spellCheck={false}
      className={`${inputClass} disabled:opacity-60`}
    />
  );
}
