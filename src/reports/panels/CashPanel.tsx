import type { Period } from '#core/dates.ts';
import { formatRupiah } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { useKas } from '#finance/useKas.ts';
import { ReportPanel } from '#reports/ReportPanel.tsx';
import { ReportTrend } from '#reports/ReportTrend.tsx';
import { RowsCard } from '#reports/RowsCard.tsx';
import { isHourly } from '#reports/reports.ts';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { useReport } from '#reports/useReport.ts';
import { sumOf } from '#ui/report/reportColumns.ts';

/** Of days or hours; the chart and the file have all. */
const MOST_ROWS = 14;

export function CashPanel({ period }: { period: Period }) {
  const t = useT(REPORT_TEXTS);
  const cash = useReport('cash', period);
  // No row tells the balance of days on which nothing moved.
  const { accounts, stats } = useKas();
  const held = accounts.length > 0 ? formatRupiah(stats.total) : '–';
  return (
    <ReportPanel
      name="cash"
      report={cash}
      figures={(rows) => [
        { label: t('saldoSaatIni'), value: rows.length > 0 ? formatRupiah(rows.at(-1)!.balance) : held },
        { label: t('totalMasuk'), value: formatRupiah(sumOf(rows, (row) => row.income)) },
        { label: t('totalKeluar'), value: formatRupiah(sumOf(rows, (row) => row.expense)) },
      ]}
    >
      {(rows) => (
        <>
          <ReportTrend
            title={t(isHourly(period) ? 'arusPerJam' : 'arusHarian')}
            period={period}
            rows={rows}
            series={[
              { name: t('masuk'), tone: 'success', value: (row) => row.income },
              { name: t('keluar'), tone: 'danger', value: (row) => row.expense },
            ]}
          />
          <RowsCard
            name="cash"
            title={t('riwayatKas')}
            rows={rows.slice(-MOST_ROWS).toReversed()}
            rowKey={(row) => row.date}
          />
        </>
      )}
    </ReportPanel>
  );
}
