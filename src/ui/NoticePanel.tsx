import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { Icon } from '#ui/Icon.tsx';

const TONES = {
  neutral: 'bg-surface-sunken',
  success: 'bg-success-soft',
  warning: 'bg-warning-soft',
};

interface NoticePanelProps {
  icon: string;
  title: string;
  tone?: keyof typeof TONES;
  children?: ReactNode;
}

/** How something stands that takes its time, and what is left to do. */
export function NoticePanel({ icon, title, tone = 'neutral', children }: NoticePanelProps) {
  return (
    <div className={cn('flex flex-col gap-2 rounded-control p-3 text-small text-pretty', TONES[tone])}>
      <p className="flex items-center gap-2 font-semibold">
        <Icon name={icon} />
        {title}
      </p>
      {children}
    </div>
  );
}
