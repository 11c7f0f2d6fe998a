import type { Period } from '#core/dates.ts';
import { useLang } from '#core/lang.tsx';
import { chartPoints } from '#reports/reports.ts';
import { ReportCard } from '#ui/report/ReportCard.tsx';
import { shownDay } from '#ui/report/reportColumns.ts';
import { TrendLineChart, type TrendSeries } from '#ui/report/TrendLineChart.tsx';

interface ReportTrendProps<Row> {
  title: string;
  subtitle?: string;
  period: Period;
  rows: Row[];
  series: { name: string; tone: TrendSeries['tone']; value: (row: Row) => number }[];
}

/** A period's amounts by the day, or today's by the hour; a day without a row has none. */
export function ReportTrend<Row extends { date: string }>({
  title,
  subtitle,
  period,
  rows,
  series,
}: ReportTrendProps<Row>) {
  const { lang } = useLang();
  const points = chartPoints(period);
  const rowAt = new Map(rows.map((row) => [row.date, row]));
  return (
    <ReportCard title={title} subtitle={subtitle}>
      <TrendLineChart
        title={title}
        labels={points.map((point) => shownDay(point, lang))}
        series={series.map(({ name, tone, value }) => ({
          name,
          tone,
          values: points.map((point) => {
            const row = rowAt.get(point);
            return row ? value(row) : 0;
          }),
        }))}
      />
    </ReportCard>
  );
}
