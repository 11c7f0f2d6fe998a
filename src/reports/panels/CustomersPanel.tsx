import type { Period } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { ReportPanel } from '#reports/ReportPanel.tsx';
import { RowsCard } from '#reports/RowsCard.tsx';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { useReport, useReportSummary } from '#reports/useReport.ts';
import { sumOf } from '#ui/report/reportColumns.ts';

export function CustomersPanel({ period }: { period: Period }) {
  const t = useT(REPORT_TEXTS);
  const customers = useReport('customers', period);
  const summary = useReportSummary(period);
  return (
    <ReportPanel
      name="customers"
      report={customers}
      figures={(rows) => {
        const count = summary.data?.totalCustomers ?? rows.length;
        const spent = sumOf(rows, (row) => row.totalSpend);
        return [
          { label: t('totalPelanggan'), value: formatNumber(count) },
          { label: t('totalPengeluaran'), value: formatRupiah(spent) },
          { label: t('totalTransaksi'), value: formatNumber(sumOf(rows, (row) => row.totalOrders)) },
          { label: t('avgPelanggan'), value: formatRupiah(count > 0 ? spent / count : 0) },
        ];
      }}
    >
      {(rows) => (
        <RowsCard
          name="customers"
          title={t('pelangganTerbaik')}
          rows={rows}
          isRanked
          rowKey={(row) => row.customerId}
        />
      )}
    </ReportPanel>
  );
}
