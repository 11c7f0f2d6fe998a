import { useQueryClient } from '@tanstack/react-query';
import { type ComponentType, useState } from 'react';
import type { Period } from '#core/dates.ts';
import { useLang, useT } from '#core/lang.tsx';
import { SummaryPanel } from '#reports/panels/SummaryPanel.tsx';
import { type ReportName, type ReportRows, reportKey } from '#reports/reports.ts';
import { fileOf } from '#reports/reportTables.ts';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { downloadFile } from '#ui/downloadFile.ts';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { PeriodFilter } from '#ui/lists/PeriodFilter.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { PageHead } from '#ui/PageHead.tsx';
import { Tabs } from '#ui/Tabs.tsx';

const panel = (load: () => Promise<ComponentType<{ period: Period }>>) => lazyPart(load, <LoadingState />);

const SalesPanel = panel(async () => (await import('#reports/panels/SalesPanel.tsx')).SalesPanel);
const PurchasesPanel = panel(async () => (await import('#reports/panels/PurchasesPanel.tsx')).PurchasesPanel);
const CashPanel = panel(async () => (await import('#reports/panels/CashPanel.tsx')).CashPanel);
const ProductsPanel = panel(async () => (await import('#reports/panels/ProductsPanel.tsx')).ProductsPanel);
const CustomersPanel = panel(async () => (await import('#reports/panels/CustomersPanel.tsx')).CustomersPanel);
const DiscountsPanel = panel(async () => (await import('#reports/panels/DiscountsPanel.tsx')).DiscountsPanel);
const CashiersPanel = panel(async () => (await import('#reports/panels/CashiersPanel.tsx')).CashiersPanel);

/** Each tab with the report that its file holds. */
const TABS = {
  ringkasan: { Panel: SummaryPanel, file: 'sales', fileTag: 'penjualan' },
  penjualan: { Panel: SalesPanel, file: 'sales', fileTag: 'penjualan' },
  pembelian: { Panel: PurchasesPanel, file: 'purchases', fileTag: 'pembelian' },
  kas: { Panel: CashPanel, file: 'cash', fileTag: 'kas' },
  produk: { Panel: ProductsPanel, file: 'products', fileTag: 'produk' },
  pelanggan: { Panel: CustomersPanel, file: 'customers', fileTag: 'pelanggan' },
  diskon: { Panel: DiscountsPanel, file: 'discounts', fileTag: 'diskon' },
  kasir: { Panel: CashiersPanel, file: 'staff-performance', fileTag: 'kasir' },
} as const;

type Tab = keyof typeof TABS;

/** The shop's figures over a span of days, each tab with a file for a spreadsheet. */
export default function ReportsPage() {
  const t = useT(REPORT_TEXTS);
  const { lang } = useLang();
  const queryClient = useQueryClient();
  const [tab, setTab] = useState<Tab>('ringkasan');
  const [period, setPeriod] = useState<Period>({ preset: 'month', from: '', to: '' });
  const { Panel, file, fileTag } = TABS[tab];

  function download() {
    const rows = queryClient.getQueryData<ReportRows[ReportName][]>(reportKey(file, period)) ?? [];
    if (rows.length === 0) {
      toast.error(t('tidakAdaEkspor'));
      return;
    }
    const range = period.preset === 'custom' ? `${period.from}_${period.to}` : period.preset;
    downloadFile(`laporan-${fileTag}-${range}.csv`, fileOf(file, rows, lang));
  }

  return (
    <div className="flex flex-col gap-4">
      <PageHead
        title={t('judul')}
        description={t('deskripsi')}
        tools={[
          {
            label: 'Export CSV',
            word: 'Export',
            icon: 'solar:download-minimalistic-linear',
            onClick: download,
          },
        ]}
      />
      <PeriodFilter
        value={period}
        onChange={setPeriod}
        presets={[
          { value: 'today', label: t('hariIni') },
          { value: 'week', label: t('tujuhHari') },
          { value: 'month', label: t('bulanIni') },
          { value: 'custom', label: t('kustom') },
        ]}
        waitsForDates
        mayBeOpen
      />
      <Tabs
        options={(Object.keys(TABS) as Tab[]).map((value) => ({ value, label: t(`tab_${value}`) }))}
        value={tab}
        onChange={setTab}
      />
      <Panel period={period} />
    </div>
  );
}
