import { cn } from '#core/cn.ts';
import type { Trend } from '#platform/dashboard/platformFigures.ts';
import { Icon } from '#ui/Icon.tsx';

interface TrendTextProps {
  trend: Trend;
  text: string;
  /** Fewer lost stores are good news, too. */
  goodWhenUp?: boolean;
}

export function TrendText({ trend, text, goodWhenUp = true }: TrendTextProps) {
  if (trend === 'flat') return <p className="text-small text-ink-soft">{text} (tetap)</p>;
  const isUp = trend === 'up';
  return (
    <p
      className={cn(
        'flex items-center gap-1 text-small font-medium',
        isUp === goodWhenUp ? 'text-success' : 'text-danger',
      )}
    >
      <Icon name={isUp ? 'solar:arrow-up-linear' : 'solar:arrow-down-linear'} className="size-4" />
      {text}
    </p>
  );
}
