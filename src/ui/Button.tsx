import type { ButtonHTMLAttributes } from 'react';
import { cn } from '#core/cn.ts';
import { type ButtonLook, buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

interface ButtonProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  look?: ButtonLook;
  icon?: string;
  /** Shows that work is under way and takes no further press. */
  busy?: boolean;
  /** Small buttons keep a touch target of 44 px through their invisible margin. */
  small?: boolean;
}

export function Button({ look = 'secondary', icon, busy, small, className, children, ...rest }: ButtonProps) {
  return (
    <button
      type="button"
      {...rest}
      disabled={rest.disabled || busy}
      aria-busy={busy || undefined}
      className={buttonClass(
        look,
        cn(small && 'h-9 px-3 text-small after:absolute after:-inset-1', className),
      )}
    >
      {busy ? <Spinner /> : icon && <Icon name={icon} className={small ? 'size-4' : undefined} />}
      {children}
    </button>
  );
}

function Spinner() {
  return (
    <span
      aria-hidden
      className="size-4 animate-spin rounded-full border-2 border-current border-r-transparent opacity-80"
    />
  );
}
