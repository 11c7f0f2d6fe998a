import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { UNFILLED } from '#ui/fields/unfilled.ts';

interface AccountPasswordFieldProps {
  value: string;
  onChange: (password: string) => void;
  autoFocus?: boolean;
}

/** Proves that it is the owner who moves money, not whoever holds the shop's device: nothing fills it in. */
export function AccountPasswordField({ value, onChange, ...input }: AccountPasswordFieldProps) {
  return (
    <FormField label="Password akun" name="password">
      <input
        {...UNFILLED}
        {...input}
        type="password"
        autoComplete="new-password"
        value={value}
        onChange={(event) => onChange(event.target.value)}
        className={inputClass}
      />
    </FormField>
  );
}
