import { useT } from '#core/lang.tsx';
import type { DailyTrendPoint } from '#reports/dashboard/dashboard.ts';
import { DASHBOARD_TEXTS } from '#reports/dashboard/dashboardTexts.ts';
import type { DashboardFigures } from '#reports/dashboard/useDashboard.ts';
import { Loaded } from '#ui/Loaded.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';
import { TrendLineChart } from '#ui/report/TrendLineChart.tsx';

export function TrendCard({ figures }: { figures: DashboardFigures<DailyTrendPoint[]> }) {
  const t = useT(DASHBOARD_TEXTS);
  return (
    <ReportCard title={t('tren')} subtitle={t('empatBelasHari')}>
      <Loaded
        query={figures}
        failed={t('gagalTren')}
        // As tall as the chart.
        meanwhile={
          <div aria-busy className="h-79.5 animate-pulse rounded-control bg-surface-sunken md:h-53.5" />
        }
      >
        {(days) =>
          days.some(({ revenue, expenses }) => revenue !== 0 || expenses !== 0) ? (
            <TrendLineChart
              isOverview
              title={t('tren')}
              labels={days.map(({ date }) => date)}
              series={[
                { name: t('pendapatan'), tone: 'success', values: days.map(({ revenue }) => revenue) },
                { name: t('pengeluaran'), tone: 'warning', values: days.map(({ expenses }) => expenses) },
              ]}
            />
          ) : (
            <p className="text-ink-soft">{t('belumAdaTren')}</p>
          )
        }
      </Loaded>
    </ReportCard>
  );
}
