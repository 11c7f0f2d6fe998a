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
  /** Of two fields that are shown together, the one with `onShow` has the eye. */
  isShown?: boolean;
  onShow?: (isShown: boolean) => void;
}

/** A password that is being made, for oneself or for somebody else; a browser offers no saved one. */
export function NewPasswordField(props: NewPasswordFieldProps) {
  const t = useT(TEXTS);
  const [ownShown, showOwn] = useState(false);
  const { label, value, onChange, isShown = ownShown, onShow = showOwn, ...input } = props;
  return (
    <FormField label={label} required name={input.name}>
      <div className="relative">
        <input
          {...UNFILLED}
          {...input}
          type={isShown ? 'text' : 'password'}
          value={value}
          onChange={(event) => onChange(event.target.value)}
          autoComplete="new-password"
          className={cn(inputClass, 'pr-12')}
        />
        {(props.isShown === undefined || props.onShow) && (
          <IconButton
            tabIndex={-1}
            icon={isShown ? 'solar:eye-closed-linear' : 'solar:eye-linear'}
            label={t('tampilkan')}
            aria-pressed={isShown}
            onClick={() => onShow(!isShown)}
            className="absolute top-1/2 right-0 -translate-y-1/2"
          />
        )}
      </div>
    </FormField>
  );
}
