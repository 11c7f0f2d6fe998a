import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { UNFILLED } from '#ui/fields/unfilled.ts';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = {
  id: { tampilkan: 'Tampilkan password' },
  en: { tampilkan: 'Show password' },
} satisfies TextDictionary;

interface NewPasswordFieldProps {
  label: string;
  value: string;
  onChange: (password: string) => void;
  placeholder?: string;
  /** Also what the form's `problem` calls it. */
  name?: string;
  /** For the field that a dialog opens on. */
  autoFocus?: boolean;
}

/** A password that is being made, for oneself or for somebody else; a browser offers no saved one. */
export function NewPasswordField({ label, value, onChange, ...input }: NewPasswordFieldProps) {
  const t = useT(TEXTS);
  const [shown, setShown] = useState(false);
  return (
    <FormField label={label} required name={input.name}>
      <div className="relative">
        <input
          {...UNFILLED}
          {...input}
          type={shown ? 'text' : 'password'}
          value={value}
          onChange={(event) => onChange(event.target.value)}
          autoComplete="new-password"
          className={cn(inputClass, 'pr-12')}
        />
        <IconButton
          tabIndex={-1}
          icon={shown ? 'solar:eye-closed-linear' : 'solar:eye-linear'}
          label={t('tampilkan')}
          aria-pressed={shown}
          onClick={() => setShown(!shown)}
          className="absolute top-1/2 right-0 -translate-y-1/2"
        />
      </div>
    </FormField>
  );
}
