import type { Period } from '#core/dates.ts';
import { useLang, useT } from '#core/lang.tsx';
import { chartPoints, isHourly } from '#reports/reports.ts';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { ReportCard } from '#ui/report/ReportCard.tsx';
import { shownDay } from '#ui/report/reportColumns.ts';
import { TrendLineChart, type TrendSeries } from '#ui/report/TrendLineChart.tsx';

interface ReportTrendProps<Row> {
  title: string;
  period: Period;
  rows: Row[];
  series: { name: string; tone: TrendSeries['tone']; value: (row: Row) => number }[];
}

/** A period's amounts by the day, or today's by the hour; a day without a row has none. */
export function ReportTrend<Row extends { date: string }>({
  title,
  period,
  rows,
  series,
}: ReportTrendProps<Row>) {
  const t = useT(REPORT_TEXTS);
  const { lang } = useLang();
  const points = chartPoints(period);
  const rowAt = new Map(rows.map((row) => [row.date, row]));
  return (
    <ReportCard
      title={title}
      subtitle={isHourly(period) ? t('perJam') : t('hariTerakhir', { n: points.length })}
    >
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
