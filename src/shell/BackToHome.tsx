import { Link } from 'react-router';
import { cn } from '#core/cn.ts';
import { useCustomApp } from '#core/customApp.ts';
import { Icon } from '#ui/Icon.tsx';

export function BackToHome({ label, className }: { label: string; className?: string }) {
  if (useCustomApp().kind === 'custom') return null;
  return (
    <Link
      to="/"
      className={cn('inline-flex min-h-11 items-center gap-1.5 text-small text-ink-soft', className)}
    >
      <Icon name="solar:arrow-left-linear" className="size-3.5" />
      {label}
    </Link>
  );
}
