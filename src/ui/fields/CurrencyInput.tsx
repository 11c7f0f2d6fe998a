import { type ChangeEvent, useLayoutEffect, useState } from 'react';
import { cn } from '#core/cn.ts';
import { caretBefore, digitsIn, handleIDRInput, parseIDRInput, toIDRInput } from '#core/format.ts';
import { inputClass } from '#ui/fields/inputClass.ts';
import { useTypedOver } from '#ui/fields/useTypedOver.ts';

interface CurrencyInputProps {
  value: number;
  /** Of an emptied field the amount is 0 too. */
  onChange: (amount: number, isEmpty: boolean) => void;
  placeholder?: string;
  className?: string;
  error?: boolean;
  disabled?: boolean;
  id?: string;
  name?: string;
  /** For tables and dense forms. */
  compact?: boolean;
  /** The unit before the amount; an empty text or null shows none. */
  prefix?: string | null;
  /** For the field that a form opens on. */
  autoFocus?: boolean;
  'aria-label'?: string;
}

function textOf(amount: number): string {
  return amount > 0 ? toIDRInput(String(amount)) : '';
}

/** A whole amount, grouped while it is typed. */
export function CurrencyInput({
  value,
  onChange,
  placeholder = '0',
  className,
  error,
  disabled,
  id,
  name,
  compact,
  prefix = 'Rp',
  autoFocus,
  'aria-label': ariaLabel,
}: CurrencyInputProps) {
  const [shown, show] = useState<{ text: string; caret?: number }>(() => ({ text: textOf(value) }));
  const [known, setKnown] = useState(value);
  const [received, setReceived] = useState(value);
  // The parent echoes what was typed; only an amount from elsewhere rewrites the text.
  if (!Object.is(value, received)) {
    setReceived(value);
    if (!Object.is(value, known)) {
      setKnown(value);
      show({ text: textOf(value) });
    }
  }

  const typedOver = useTypedOver(shown.text);
  const input = typedOver.ref;
  // Regrouping moves the caret to the end, and the next digit would land there.
  useLayoutEffect(() => {
    if (shown.caret !== undefined) input.current!.setSelectionRange(shown.caret, shown.caret);
  }, [shown, input]);

  function edit(event: ChangeEvent<HTMLInputElement>) {
    const raw = event.target.value;
    const digitsAfter = digitsIn(raw.slice(event.target.selectionStart ?? raw.length));
    const cleaned = handleIDRInput(raw);
    // Without a unit it counts things: of 100,7 portions there are 100.
    const amount = parseIDRInput(prefix ? cleaned : cleaned.replace(/,.*/, ''));
    show({
      text: cleaned,
      caret: digitsAfter ? caretBefore(cleaned, digitsAfter, event.nativeEvent) : undefined,
    });
    setKnown(amount);
    onChange(amount, cleaned === '');
  }

  return (
    <span className="relative block">
      {prefix && (
        <span
          aria-hidden
          className={cn(
            'pointer-events-none absolute top-1/2 left-3 -translate-y-1/2 text-body font-semibold text-ink-faint select-none',
            compact && 'left-2 text-caption',
          )}
        >
          {prefix}
        </span>
      )}
      <input
        {...typedOver}
        type="text"
        inputMode="decimal"
        autoComplete="off"
        id={id}
        name={name}
        value={shown.text}
        onChange={edit}
        // A fraction that was typed or pasted counts as what it rounds to.
        onBlur={() => shown.text.includes(',') && show({ text: textOf(known) })}
        placeholder={placeholder}
        disabled={disabled}
        // biome-ignore lint/a11y/noAutofocus: the form was opened to type this amount
        autoFocus={autoFocus}
        aria-label={ariaLabel}
        aria-invalid={error || undefined}
        className={cn(
          inputClass,
          'numeric',
          prefix && 'pl-10',
          compact && 'h-9 px-2 md:text-small focus:ring-1',
          compact && prefix && 'pl-8',
          error && 'border-danger focus:border-danger',
          className,
        )}
      />
    </span>
  );
}
