import { useState } from 'react';
import type { Period } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { CategoryShares } from '#reports/CategoryShares.tsx';
import { ReportPanel } from '#reports/ReportPanel.tsx';
import { RowsCard } from '#reports/RowsCard.tsx';
import { MOST_PRODUCTS } from '#reports/reports.ts';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { useReport, useReportSummary } from '#reports/useReport.ts';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { sumOf } from '#ui/report/reportColumns.ts';

export function ProductsPanel({ period }: { period: Period }) {
  const t = useT(REPORT_TEXTS);
  const [search, setSearch] = useState('');
  const products = useReport('products', period);
  const summary = useReportSummary(period);
  const searched = search.trim().toLowerCase();
  return (
    <ReportPanel
      name="products"
      report={products}
      figures={(rows) => {
        // The report stops at so many products, so these may not be the sums of the whole shop.
        const note = rows.length >= MOST_PRODUCTS && t('produkTeratas', { n: rows.length });
        const sold = formatNumber(sumOf(rows, (row) => row.qtySold));
        return [
          { label: t('totalTerjual'), value: `${sold} pcs` },
          { label: t('totalPendapatan'), value: formatRupiah(sumOf(rows, (row) => row.revenue)) },
          { label: t('totalLaba'), value: formatRupiah(sumOf(rows, (row) => row.profit)) },
          { label: t('jumlahSku'), value: formatNumber(rows.length) },
        ].map((one) => ({ ...one, note }));
      }}
    >
      {(rows) => (
        <>
          <CategoryShares title={t('penjualanPerKategori')} summary={summary.data} />
          <RowsCard
            name="products"
            title={t('performaProduk')}
            aside={
              <SearchBox
                value={search}
                onChange={setSearch}
                placeholder={t('cariProduk')}
                className="w-full md:w-64"
              />
            }
            rows={rows.filter(({ name }) => name.toLowerCase().includes(searched))}
            isRanked
            rowKey={(row) => row.productId}
            empty={t('produkTidakAda')}
          />
        </>
      )}
    </ReportPanel>
  );
}
