import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { Icon } from '#ui/Icon.tsx';

const TONES = {
  neutral: { box: 'bg-surface-sunken', icon: 'text-ink-soft' },
  success: { box: 'bg-success-soft', icon: 'text-success' },
  warning: { box: 'bg-warning-soft', icon: 'text-warning' },
};

interface NoticePanelProps {
  icon: string;
  iconClassName?: string;
  title: string;
  tone?: keyof typeof TONES;
  children?: ReactNode;
}

/** A coloured box with a title: how far something has come, and what is left to do. */
export function NoticePanel({ icon, iconClassName, title, tone = 'neutral', children }: NoticePanelProps) {
  return (
    <div className={cn('flex flex-col gap-2 rounded-control p-3 text-small', TONES[tone].box)}>
      <p className="flex items-center gap-2 font-semibold">
        <Icon name={icon} className={cn(TONES[tone].icon, iconClassName)} />
        {title}
      </p>
      {children}
    </div>
  );
}
