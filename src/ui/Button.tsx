import type { ButtonHTMLAttributes } from 'react';
import { cn } from '#core/cn.ts';
import { Icon } from '#ui/Icon.tsx';

const LOOKS = {
  /** The one thing this screen is for. */
  primary: 'bg-accent text-on-accent hover:bg-accent-strong',
  secondary: 'border border-line bg-surface text-ink hover:bg-surface-muted',
  ghost: 'text-accent hover:bg-accent-soft',
  danger: 'bg-danger text-on-accent hover:opacity-90',
} as const;

interface ButtonProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  look?: keyof typeof LOOKS;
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
      className={cn(
        'relative inline-flex h-11 shrink-0 items-center justify-center gap-2 rounded-control px-4 text-body font-semibold whitespace-nowrap transition-colors',
        'disabled:cursor-not-allowed disabled:opacity-50',
        small && 'h-9 px-3 text-small after:absolute after:-inset-1',
        LOOKS[look],
        className,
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
