import type { ReactNode } from 'react';
import { formatNumber } from '#core/format.ts';
import { formatHours, formatPct } from '#platform/dashboard/figureTexts.ts';
import type { PlatformGrowth } from '#platform/dashboard/platformFigures.ts';
import { TrendText } from '#platform/dashboard/TrendText.tsx';
import { usePlatformGrowth } from '#platform/dashboard/usePlatformFigures.ts';
import { ReportCard } from '#ui/report/ReportCard.tsx';

/** Whether new stores begin to sell, and whether those that sold go on. Indonesian in every language. */
export function GrowthPanel() {
  const growth = usePlatformGrowth();
  if (growth.isPending)
    return <div aria-busy className="h-72 animate-pulse rounded-card bg-surface-sunken" />;
  if (!growth.data)
    return (
      <p role="alert" className="rounded-card bg-danger-soft px-4 py-3 text-danger">
        Angka pertumbuhan belum bisa dimuat.
      </p>
    );
  return (
    <ReportCard
      title="Akuisisi dan retensi"
      subtitle="Daftar masuk tapi tidak transaksi berarti masalah akuisisi. Transaksi lalu berhenti berarti masalah retensi. Toko internal Kalvoro tidak dihitung."
    >
      <div className="grid gap-5 md:grid-cols-3">
        <Figures {...growth.data} />
      </div>
    </ReportCard>
  );
}

function Figures({ weeklyActive, signupToFirstTx: first, churn: { activity } }: PlatformGrowth) {
  const { deltaPct, previous } = weeklyActive;
  const delta =
    deltaPct === null ? 'tanpa pembanding' : `${deltaPct >= 0 ? '+' : ''}${Math.round(deltaPct)}%`;
  return (
    <>
      <Figure
        title="Toko aktif mingguan"
        value={formatNumber(weeklyActive.current)}
        line={`dari ${formatNumber(weeklyActive.totalStores)} toko`}
        hint="Toko dengan minimal 1 transaksi selesai dalam 7 hari terakhir, dibanding 7 hari sebelumnya."
      >
        <TrendText trend={weeklyActive.trend} text={`${delta} dari ${previous}`} />
      </Figure>
      <Figure
        title="Daftar ke transaksi pertama"
        value={formatPct(first.pct)}
        line={`${first.withFirstTx} dari ${first.signups} pendaftar, median ${formatHours(first.medianHours)}`}
        hint="Dari toko yang mendaftar 30 hari terakhir, berapa persen sudah punya minimal 1 transaksi selesai. Median waktu dihitung dari yang sudah bertransaksi."
      >
        <TrendText
          trend={first.trend}
          text={
            first.previousPct === null
              ? 'periode lalu belum ada pendaftar'
              : `periode lalu ${formatPct(first.previousPct)}, median ${formatHours(first.previousMedianHours)}`
          }
        />
      </Figure>
      <Figure
        title="Churn bulanan (aktivitas)"
        value={formatPct(activity.pct)}
        line={`${activity.lost} dari ${activity.base} toko berhenti`}
        hint="Toko yang bertransaksi di 30 hari sebelumnya tapi tidak sama sekali di 30 hari terakhir, dibagi toko yang bertransaksi di 30 hari sebelumnya."
      >
        <TrendText
          trend={activity.trend}
          goodWhenUp={false}
          text={
            activity.previousPct === null
              ? 'periode lalu belum ada pembanding'
              : `periode lalu ${formatPct(activity.previousPct)}`
          }
        />
      </Figure>
    </>
  );
}

interface FigureProps {
  title: string;
  value: string;
  line: string;
  hint: string;
  children: ReactNode;
}

function Figure({ title, value, line, hint, children }: FigureProps) {
  return (
    <div className="flex flex-col gap-1">
      <h3 title={hint} className="text-small font-semibold text-ink-soft">
        {title}
      </h3>
      <p className="numeric text-title">{value}</p>
      <p className="text-small text-ink-soft">{line}</p>
      {children}
      <p className="mt-1 text-caption text-ink-faint">{hint}</p>
    </div>
  );
}
