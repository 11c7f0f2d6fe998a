import { type InputHTMLAttributes, type ReactNode, useId, useState } from 'react';
import { cn } from '#core/cn.ts';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';

interface SignInFieldProps extends InputHTMLAttributes<HTMLInputElement> {
  label: string;
  icon: string;
  /** What stands at the right end inside the field. */
  end?: ReactNode;
}

export function SignInField({ label, icon, end, ...input }: SignInFieldProps) {
  const id = useId();
  return (
    <div>
      <label htmlFor={id} className="mb-1.5 block text-small font-medium text-ink-soft">
        {label}
      </label>
      <div className="relative">
        <Icon name={icon} className="pointer-events-none absolute top-3 left-3 text-ink-faint" />
        <input id={id} {...input} className={cn(inputClass, 'h-11 pl-10', end ? 'pr-12' : undefined)} />
        {end && <div className="absolute top-0 right-0">{end}</div>}
      </div>
    </div>
  );
}

/** Who signs in. */
export function AccountField(field: Pick<SignInFieldProps, 'value' | 'onChange'>) {
  return (
    <SignInField
      label="Email atau No. HP"
      icon="solar:letter-linear"
      placeholder="ibu.sari@contoh.id atau 0812xxxx"
      autoComplete="username"
      autoCapitalize="none"
      required
      {...field}
    />
  );
}

interface PasswordFieldProps extends Omit<SignInFieldProps, 'icon' | 'end' | 'type'> {
  /** What the eye button says to a screen reader. */
  showLabel: string;
}

export function PasswordField({ showLabel, ...field }: PasswordFieldProps) {
  const [shown, setShown] = useState(false);
  return (
    <SignInField
      placeholder="••••••••"
      {...field}
      type={shown ? 'text' : 'password'}
      icon="solar:lock-password-linear"
      end={
        <IconButton
          icon={shown ? 'solar:eye-closed-linear' : 'solar:eye-linear'}
          label={showLabel}
          aria-pressed={shown}
          onClick={() => setShown(!shown)}
        />
      }
    />
  );
}
