import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';

const VARIANTS = {
  success: 'bg-success-soft text-success',
  warning: 'bg-warning-soft text-warning',
  danger: 'bg-danger-soft text-danger',
  info: 'bg-info-soft text-info',
  purple: 'bg-purple-soft text-purple',
  orange: 'bg-orange-soft text-orange',
  neutral: 'bg-surface-sunken text-ink-soft',
};

export type BadgeVariant = keyof typeof VARIANTS;

interface BadgeProps {
  label: ReactNode;
  variant?: BadgeVariant;
  className?: string;
}

export function Badge({ label, variant = 'neutral', className }: BadgeProps) {
  return (
    <span
      className={cn(
        'inline-flex shrink-0 items-center gap-1 rounded-full px-2 py-0.5 text-caption font-medium whitespace-nowrap',
        VARIANTS[variant],
        className,
      )}
    >
      {label}
    </span>
  );
}
