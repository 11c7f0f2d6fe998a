import type { Period } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { ReportPanel } from '#reports/ReportPanel.tsx';
import { RowsCard } from '#reports/RowsCard.tsx';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { useReport } from '#reports/useReport.ts';
import { sumOf } from '#ui/report/reportColumns.ts';

export function DiscountsPanel({ period }: { period: Period }) {
  const t = useT(REPORT_TEXTS);
  const discounts = useReport('discounts', period);
  return (
    <ReportPanel
      name="discounts"
      report={discounts}
      figures={(rows) => [
        { label: t('totalPemakaian'), value: `${formatNumber(sumOf(rows, (row) => row.usageCount))}x` },
        { label: t('totalNilaiDiskon'), value: formatRupiah(sumOf(rows, (row) => row.totalDiscount)) },
        { label: t('diskonAktif'), value: formatNumber(rows.length) },
      ]}
    >
      {(rows) => (
        <RowsCard name="discounts" title={t('performaDiskon')} rows={rows} rowKey={(row) => row.discountId} />
      )}
    </ReportPanel>
  );
}
