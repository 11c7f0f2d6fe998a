import type { Period } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { ReportPanel } from '#reports/ReportPanel.tsx';
import { ReportTrend } from '#reports/ReportTrend.tsx';
import { RowsCard } from '#reports/RowsCard.tsx';
import { isHourly } from '#reports/reports.ts';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { useReport } from '#reports/useReport.ts';
import { sumOf } from '#ui/report/reportColumns.ts';

/** Of days or hours; the chart and the file have all. */
const MOST_ROWS = 31;

export function SalesPanel({ period }: { period: Period }) {
  const t = useT(REPORT_TEXTS);
  const sales = useReport('sales', period);
  return (
    <ReportPanel
      name="sales"
      report={sales}
      figures={(rows) => [
        { label: t('totalPendapatan'), value: formatRupiah(sumOf(rows, (row) => row.revenue)) },
        { label: t('totalTunai'), value: formatRupiah(sumOf(rows, (row) => row.tunai)) },
        { label: t('totalTransfer'), value: formatRupiah(sumOf(rows, (row) => row.transfer)) },
        { label: t('jumlahTransaksi'), value: formatNumber(sumOf(rows, (row) => row.orders)) },
      ]}
    >
      {(rows) => (
        <>
          <ReportTrend
            title={t(isHourly(period) ? 'penjualanPerJam' : 'penjualanHarian')}
            period={period}
            rows={rows}
            series={[{ name: t('pendapatan'), tone: 'success', value: (row) => row.revenue }]}
          />
          <RowsCard
            name="sales"
            title={t('dataPenjualan')}
            rows={rows.slice(-MOST_ROWS).toReversed()}
            rowKey={(row) => row.date}
          />
        </>
      )}
    </ReportPanel>
  );
}
