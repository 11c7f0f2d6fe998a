import { cn } from '#core/cn.ts';
import { inputClass } from '#ui/fields/inputClass.ts';

interface CodeInputProps {
  /** As it was typed; the form makes capitals of it when it saves. */
  value: string;
  onChange: (typed: string) => void;
  placeholder?: string;
  disabled?: boolean;
}

/** For a code in capitals. They are only drawn: a text that changes while it is typed sends the caret to its end. */
export function CodeInput({ value, onChange, placeholder, disabled }: CodeInputProps) {
  return (
    <input
      value={value}
      onChange={(event) => onChange(event.target.value)}
      placeholder={placeholder}
      disabled={disabled}
      autoComplete="off"
      autoCapitalize="characters"
      spellCheck={false}
      className={cn(inputClass, 'uppercase placeholder:normal-case disabled:opacity-60')}
    />
  );
}
