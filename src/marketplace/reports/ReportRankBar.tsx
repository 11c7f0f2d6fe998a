import { formatRupiah } from '#core/format.ts';
import { ShareBar } from '#reports/ShareBars.tsx';

interface ReportRankBarProps {
  label: string;
  sub: string;
  /** Rupiah. */
  value: number;
  /** Of the first in the list, whose bar is full. */
  max: number;
}

export function ReportRankBar({ label, sub, value, max }: ReportRankBarProps) {
  return (
    <li>
      <p className="flex justify-between gap-3">
        <span className="min-w-0 break-words">{label}</span>
        <span className="numeric shrink-0 font-semibold">{formatRupiah(value)}</span>
      </p>
      <ShareBar percentage={max > 0 ? Math.max(2, Math.round((value / max) * 100)) : 0} />
      <p className="mt-1 text-caption text-ink-soft">{sub}</p>
    </li>
  );
}
