import { cn } from '#core/cn.ts';

export function DayNumber({ day, isToday }: { day: string; isToday: boolean }) {
  return (
    <span
      aria-current={isToday ? 'date' : undefined}
      className={cn(
        'numeric pointer-events-none relative flex size-6 items-center justify-center rounded-full text-small',
        isToday ? 'bg-accent font-semibold text-on-accent' : 'text-ink-soft',
      )}
    >
      {Number(day.slice(8))}
    </span>
  );
}
