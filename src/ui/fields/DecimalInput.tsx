import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { inputClass } from '#ui/fields/inputClass.ts';
import { readDecimal, writeDecimal } from '#ui/fields/readDecimal.ts';

interface DecimalInputProps {
  /** Null while nothing is typed. */
  value: number | null;
  onChange: (value: number | null) => void;
  /** A typed fraction doesn't count. */
  isWhole?: boolean;
  /** What is typed beyond it counts as this much. */
  max?: number;
  /** The unit after the number. */
  suffix?: string;
  /** What is counted, where `suffix` doesn't say it. */
  unit?: string;
  placeholder?: string;
  /** For the field that a dialog opens on. */
  autoFocus?: boolean;
  'aria-label'?: string;
}

/** A number from 0 that may have a fraction: "12,5". */
export function DecimalInput({
  value,
  onChange,
  isWhole,
  max = Number.POSITIVE_INFINITY,
  suffix,
  unit = suffix,
  placeholder = '0',
  autoFocus,
  'aria-label': ariaLabel,
}: DecimalInputProps) {
  const [text, setText] = useState(() => writeDecimal(value));
  // All that is typed stands there until the field is left: of a refused key the next one would make another number.
  const read = (typed: string) => {
    const number = readDecimal(typed, isWhole ? '' : unit);
    return number && Math.min(isWhole ? Math.trunc(number) : number, max);
  };
  // What was typed stays as it is ("1," on the way to "1,5") until another value comes from outside.
  const shown = read(text) === value ? text : writeDecimal(value);

  function edit(typed: string) {
    if (!/^(\d*|\d{1,3}(\.\d{3})+)[.,]?\d*$/.test(typed)) return;
    setText(typed);
    onChange(read(typed));
  }

  return (
    <span className="relative block">
      <input
        inputMode={isWhole ? 'numeric' : 'decimal'}
        autoComplete="off"
        value={shown}
        onChange={(event) => edit(event.target.value)}
        // What is typed into a filled field takes the place of the number, not its end.
        onFocus={(event) => event.target.select()}
        // Shows what counts, and how a point was understood.
        onBlur={() => setText(writeDecimal(value))}
        placeholder={placeholder}
        // biome-ignore lint/a11y/noAutofocus: the dialog was opened to type this number
        autoFocus={autoFocus}
        aria-label={ariaLabel}
        className={cn(inputClass, 'numeric', suffix && 'pr-10')}
      />
      {suffix && (
        <span
          aria-hidden
          className="pointer-events-none absolute top-1/2 right-3 -translate-y-1/2 text-body font-semibold text-ink-faint"
        >
          {suffix}
        </span>
      )}
    </span>
  );
}
