import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { inputClass } from '#ui/inputClass.ts';

interface DecimalInputProps {
  /** Null while nothing is typed. */
  value: number | null;
  onChange: (value: number | null) => void;
  /** Takes no fraction. */
  isWhole?: boolean;
  /** A keystroke that would pass it is not taken. */
  max?: number;
  /** The unit after the number. */
  suffix?: string;
  placeholder?: string;
  'aria-label'?: string;
}

const textOf = (value: number | null) => (value === null ? '' : String(value).replace('.', ','));

/** Thousands as every screen writes them, "1.500"; after a leading 0 a point begins a fraction. */
const GROUPED = /^[1-9]\d{0,2}(\.\d{3})+(?!\d)/;

/** The number of a typed text, with a comma or a point before the fraction; null without digits. */
export function readDecimal(text: string): number | null {
  if (!/\d/.test(text)) return null;
  return Number((GROUPED.test(text) ? text.replaceAll('.', '') : text).replace(',', '.'));
}

/** A number from 0 that may have a fraction: "12,5". */
export function DecimalInput({
  value,
  onChange,
  isWhole,
  max = Number.POSITIVE_INFINITY,
  suffix,
  placeholder = '0',
  'aria-label': ariaLabel,
}: DecimalInputProps) {
  const [text, setText] = useState(() => textOf(value));
  // What was typed stays as it is ("1," on the way to "1,5") until another value comes from outside.
  const shown = readDecimal(text) === value ? text : textOf(value);

  function edit(typed: string) {
    const isNumber = isWhole ? /^\d*$/ : /^(\d*|\d{1,3}(\.\d{3})+)[.,]?\d*$/;
    if (!isNumber.test(typed) || (readDecimal(typed) ?? 0) > max) return;
    setText(typed);
    onChange(readDecimal(typed));
  }

  return (
    <span className="relative block">
      <input
        inputMode={isWhole ? 'numeric' : 'decimal'}
        autoComplete="off"
        value={shown}
        onChange={(event) => edit(event.target.value)}
        // Shows how a point was understood.
        onBlur={() => setText(textOf(value))}
        placeholder={placeholder}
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
