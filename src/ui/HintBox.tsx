import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';

const TONES = {
  neutral: 'bg-surface-muted text-ink-soft',
  info: 'bg-info-soft',
  warning: 'bg-warning-soft text-warning',
  danger: 'bg-danger-soft text-danger',
};

interface HintBoxProps {
  tone?: keyof typeof TONES;
  className?: string;
  children: ReactNode;
}

/** What somebody should know before going on. */
export function HintBox({ tone = 'neutral', className, children }: HintBoxProps) {
  return <p className={cn('rounded-control px-3 py-2.5 text-small', TONES[tone], className)}>{children}</p>;
}
