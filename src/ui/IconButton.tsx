import type { ButtonHTMLAttributes } from 'react';
import { cn } from '#core/cn.ts';
import { Icon } from '#ui/Icon.tsx';

interface IconButtonProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  icon: string;
  /** Read out in place of a text. */
  label: string;
  iconClassName?: string;
}

/** A button of an icon alone, as large as a thumb needs it. */
export function IconButton({ icon, label, iconClassName, className, children, ...rest }: IconButtonProps) {
  return (
    <button
      type="button"
      aria-label={label}
      {...rest}
      className={cn(
        'relative flex size-11 shrink-0 items-center justify-center rounded-control text-ink-soft hover:bg-surface-muted disabled:opacity-30',
        className,
      )}
    >
      <Icon name={icon} className={iconClassName} />
      {children}
    </button>
  );
}
