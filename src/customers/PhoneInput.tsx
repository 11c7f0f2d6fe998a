import type { KeyboardEventHandler } from 'react';
import { cn } from '#core/cn.ts';
import { phoneAfterEdit, splitPhone } from '#customers/phoneNumber.ts';

interface PhoneInputProps {
  /** The stored number: "+", country code and digits, or empty. */
  value: string;
  onChange: (value: string) => void;
  onKeyDown?: KeyboardEventHandler;
  placeholder?: string;
  error?: boolean;
  disabled?: boolean;
  id?: string;
  className?: string;
}

/** A phone number typed without its country code, which stands in front of the field. */
export function PhoneInput({
  value,
  onChange,
  onKeyDown,
  placeholder = '812-3456-7890',
  error = false,
  disabled = false,
  id,
  className,
}: PhoneInputProps) {
  const { countryCode, national } = splitPhone(value);

  return (
    <div
      className={cn(
        'flex h-11 w-full overflow-hidden rounded-control border border-field bg-surface',
        'has-aria-invalid:border-danger focus-within:border-accent focus-within:ring-2 focus-within:ring-accent/25',
        error && 'border-danger',
        disabled && 'bg-surface-sunken opacity-60',
        className,
      )}
    >
      <span className="flex select-none items-center border-line border-r bg-surface-muted px-3 text-body text-ink-soft">
        +{countryCode}
      </span>
      <input
        id={id}
        type="tel"
        inputMode="numeric"
        autoComplete="tel-national"
        value={national}
        onChange={({ target, nativeEvent }) =>
          onChange(phoneAfterEdit(value, target.value, nativeEvent as InputEvent))
        }
        onKeyDown={onKeyDown}
        placeholder={placeholder}
        disabled={disabled}
        aria-invalid={error || undefined}
        className="min-w-0 flex-1 bg-transparent px-3 text-input text-ink placeholder:text-ink-faint focus:outline-none md:text-body"
      />
    </div>
  );
}
