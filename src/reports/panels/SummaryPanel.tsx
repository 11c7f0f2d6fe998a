import type { Period } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { useLang, useT } from '#core/lang.tsx';
import { ReportPanel } from '#reports/ReportPanel.tsx';
import { ReportTrend } from '#reports/ReportTrend.tsx';
import { chartPoints, isHourly, type ReportSummary } from '#reports/reports.ts';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { ShareBars } from '#reports/ShareBars.tsx';
import { useReport, useReportSummary } from '#reports/useReport.ts';
import { paymentName } from '#sales/orders.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';
import { ReportTable } from '#ui/report/ReportTable.tsx';
import { sumOf } from '#ui/report/reportColumns.ts';
import { useFailureText } from '#ui/useFailureText.ts';

export function SummaryPanel({ period }: { period: Period }) {
  const t = useT(REPORT_TEXTS);
  const summary = useReportSummary(period);
  const sales = useReport('sales', period);
  const than = period.preset === 'month' ? 'vsBulanLalu' : 'vsPeriodeLalu';
  const before = (amount: number | null | undefined, write: (amount: number) => string) =>
    typeof amount === 'number' && t(than, { val: write(amount) });
  return (
    <ReportPanel
      name="summary"
      report={summary}
      figures={(answer) => {
        const revenue = answer.totalSales ?? sumOf(sales.data ?? [], (row) => row.revenue);
        const orders = answer.totalTransactions ?? sumOf(sales.data ?? [], (row) => row.orders);
        const average = answer.averageOrderValue ?? (orders > 0 ? revenue / orders : 0);
        return [
          {
            label: t('totalPendapatan'),
            value: formatRupiah(revenue),
            note: before(answer.prevRevenue, formatRupiah),
          },
          {
            label: t('totalTransaksi'),
            value: formatNumber(orders),
            note: before(answer.prevOrders, formatNumber),
          },
          { label: t('rataNilai'), value: formatRupiah(average) },
          { label: t('pelangganUnik'), value: formatNumber(answer.totalCustomers ?? 0) },
        ];
      }}
    >
      {(answer) => (
        <div className="grid items-start gap-4 xl:grid-cols-3">
          <div className="flex min-w-0 flex-col gap-4 xl:col-span-2">
            <SalesTrend sales={sales} period={period} />
            <Categories summary={answer} />
          </div>
          <PaymentMethods summary={answer} />
        </div>
      )}
    </ReportPanel>
  );
}

function SalesTrend({ sales, period }: { sales: ReturnType<typeof useReport<'sales'>>; period: Period }) {
  const t = useT(REPORT_TEXTS);
  const failureText = useFailureText();
  if (!sales.data)
    return (
      <ReportCard title={t('trenPendapatan')}>
        {sales.error ? (
          <ErrorState
            message={failureText(sales.error, t('gagal_sales'))}
            onRetry={() => void sales.refetch()}
          />
        ) : (
          <LoadingState rows={3} />
        )}
      </ReportCard>
    );
  return (
    <ReportTrend
      title={t('trenPendapatan')}
      subtitle={isHourly(period) ? t('perJam') : t('hariTerakhir', { n: chartPoints(period).length })}
      period={period}
      rows={sales.data}
      series={[{ name: t('pendapatan'), tone: 'success', value: (row) => row.revenue }]}
    />
  );
}

function Categories({ summary: { categoryRevenues = [] } }: { summary: ReportSummary }) {
  const t = useT(REPORT_TEXTS);
  if (categoryRevenues.length === 0) return null;
  return (
    <ReportCard title={t('pendapatanPerKategori')}>
      <ReportTable
        rows={categoryRevenues}
        rowKey={({ category }) => category}
        columns={[
          { head: t('kategori'), value: ({ category }) => category },
          { head: t('pendapatan'), kind: 'money', value: ({ revenue }) => revenue },
          { head: '%', kind: 'percent', value: ({ percentage }) => percentage },
        ]}
      />
    </ReportCard>
  );
}

function PaymentMethods({ summary: { paymentBreakdowns = [] } }: { summary: ReportSummary }) {
  const t = useT(REPORT_TEXTS);
  const { lang } = useLang();
  const nameOf = (method: string) => paymentName({ payment: method }, lang);
  const [favourite] = paymentBreakdowns.toSorted((a, b) => b.amount - a.amount);
  return (
    <ReportCard title={t('metodePembayaran')}>
      {favourite ? (
        <>
          <ShareBars
            shares={paymentBreakdowns.map(({ method, percentage }) => ({ name: nameOf(method), percentage }))}
          />
          <p className="flex justify-between gap-3 border-t border-line pt-3">
            <span className="text-ink-soft">{t('metodeTerpopuler')}</span>
            <span className="font-semibold">{nameOf(favourite.method)}</span>
          </p>
        </>
      ) : (
        <p className="text-ink-soft">{t('belumAdaData')}</p>
      )}
    </ReportCard>
  );
}
