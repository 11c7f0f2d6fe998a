import { cn } from '#core/cn.ts';
import { getInitials } from '#core/format.ts';

export function Initials({ name, className }: { name: string; className?: string }) {
  return (
    <span
      aria-hidden
      className={cn(
        'flex size-9 shrink-0 items-center justify-center rounded-full bg-accent-soft text-small font-bold text-accent',
        className,
      )}
    >
      {getInitials(name)}
    </span>
  );
}
