import { cn } from '#core/cn.ts';

const LOOKS = {
  /** The one thing this screen is for. */
  primary: 'bg-accent text-on-accent hover:bg-accent-strong',
  secondary: 'border border-line bg-surface text-ink hover:bg-surface-muted',
  ghost: 'text-accent hover:bg-accent-soft',
  danger: 'bg-danger text-on-accent hover:bg-danger-strong',
} as const;

export type ButtonLook = keyof typeof LOOKS;

/** The look of a button, for a link that is one too. */
export function buttonClass(look: ButtonLook, className?: string): string {
  return cn(
    'relative inline-flex h-11 shrink-0 items-center justify-center gap-2 rounded-control px-4 text-body font-semibold whitespace-nowrap',
    'transition enabled:active:scale-[0.97] [a&]:active:scale-[0.97] disabled:cursor-not-allowed disabled:opacity-50',
    'aria-disabled:cursor-not-allowed aria-disabled:opacity-50',
    LOOKS[look],
    className,
  );
}
