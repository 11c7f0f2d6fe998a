import type { ReactNode } from 'react';
import { formatNumber } from '#core/format.ts';

interface ShareBarsProps {
  shares: { name: string /** Before the percentage. */; amount?: ReactNode; percentage: number }[];
}

/** How a whole falls into parts. */
export function ShareBars({ shares }: ShareBarsProps) {
  return (
    <ul className="flex flex-col gap-3">
      {shares.map(({ name, amount, percentage }) => (
        <li key={name}>
          <p className="flex justify-between gap-3">
            <span className="min-w-0 wrap-anywhere">{name}</span>
            <span className="numeric shrink-0 text-ink-soft">
              {amount && <>{amount} · </>}
              <span className="font-semibold text-ink">{formatNumber(percentage, 1)}%</span>
            </span>
          </p>
          <ShareBar percentage={percentage} />
        </li>
      ))}
    </ul>
  );
}

/** The percentage stands beside it in words. */
export function ShareBar({ percentage }: { percentage: number }) {
  return (
    <span aria-hidden className="mt-1.5 block h-1.5 overflow-hidden rounded-full bg-surface-sunken">
      <span
        className="block h-full rounded-full bg-accent"
        style={{ width: `${Math.max(0, Math.min(100, percentage))}%` }}
      />
    </span>
  );
}
