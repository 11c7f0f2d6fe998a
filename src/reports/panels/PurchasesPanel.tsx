import type { Period } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { ReportPanel } from '#reports/ReportPanel.tsx';
import { RowsCard } from '#reports/RowsCard.tsx';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { useReport } from '#reports/useReport.ts';
import { sumOf } from '#ui/report/reportColumns.ts';

export function PurchasesPanel({ period }: { period: Period }) {
  const t = useT(REPORT_TEXTS);
  const purchases = useReport('purchases', period);
  return (
    <ReportPanel
      name="purchases"
      report={purchases}
      figures={(rows) => {
        const bought = sumOf(rows, (row) => row.total);
        const returned = sumOf(rows, (row) => row.totalRetur);
        return [
          { label: t('totalPo'), value: formatNumber(sumOf(rows, (row) => row.poCount)) },
          { label: t('totalNilai'), value: formatRupiah(bought) },
          { label: t('sudahDibayar'), value: formatRupiah(sumOf(rows, (row) => row.paid)) },
          { label: t('belumDibayar'), value: formatRupiah(sumOf(rows, (row) => row.pending)) },
          { label: t('returPembelian'), value: formatRupiah(returned) },
          { label: t('pembelianNet'), value: formatRupiah(bought - returned) },
        ];
      }}
    >
      {(rows) => (
        <RowsCard name="purchases" title={t('riwayatPembelian')} rows={rows} rowKey={(row) => row.date} />
      )}
    </ReportPanel>
  );
}
