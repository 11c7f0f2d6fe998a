import { PRODUCTS_KEY } from '#catalog/products.ts';
import { formatDate } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { MUTATIONS_KEY } from '#inventory/stock/stockMutations.ts';
import { STOCKS_KEY } from '#inventory/stock/stocks.ts';
import { OpnameExportButton } from '#inventory/stockTakes/OpnameExportButton.tsx';
import { StockTakeStatus } from '#inventory/stockTakes/StockTakeStatus.tsx';
import {
  COUNTED_PRODUCTS_KEY,
  STOCK_TAKES_KEY,
  type StockOpname,
  type StockOpnameItem,
  shortId,
  stockOpnameApi,
} from '#inventory/stockTakes/stockTakes.ts';
import { readUnsaved } from '#inventory/stockTakes/unsavedCounts.ts';
import { Button } from '#ui/Button.tsx';
import { EmptyState } from '#ui/EmptyState.tsx';
import { useWrite } from '#ui/forms/useRecordWrites.ts';
import { HintBox } from '#ui/HintBox.tsx';
import { PageHead } from '#ui/PageHead.tsx';
import { ReportTable } from '#ui/report/ReportTable.tsx';
import type { ReportColumn } from '#ui/report/reportColumns.ts';

const TEXTS = {
  id: {
    judul: 'Detail Opname',
    opname: 'Stock Opname',
    terapkan: 'Terapkan ke stok',
    diterapkan: 'Stok sudah disesuaikan',
    produk: 'Produk',
    stokSistem: 'Stok Sistem',
    stokAktual: 'Stok Aktual',
    selisih: 'Selisih',
    catatan: 'Catatan',
    sistemAktual: 'Sistem: {expected} · Aktual: {actual}',
    belumAda: 'Belum ada produk yang dihitung dalam sesi ini.',
    tidakIkut:
      '{n} hitungan di perangkat ini belum disimpan saat opname ditutup, jadi tidak ikut. Hitung lagi di opname baru.',
  },
  en: {
    judul: 'Stock Take Detail',
    opname: 'Stock Take',
    terapkan: 'Apply to stock',
    diterapkan: 'The stock has been adjusted',
    produk: 'Product',
    stokSistem: 'System Stock',
    stokAktual: 'Actual Stock',
    selisih: 'Variance',
    catatan: 'Notes',
    sistemAktual: 'System: {expected} · Actual: {actual}',
    belumAda: 'No products were counted in this session.',
    tidakIkut:
      '{n} counts on this device were not saved when the stock take was closed, so they are not in it. Count them again in a new one.',
  },
} satisfies TextDictionary;

/** A stock take that is no longer counted: what was found, and the step that takes it over. */
export function StockTakeDetail({ take }: { take: StockOpname }) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const apply = useWrite(stockOpnameApi.reconcile, STOCK_TAKES_KEY, {
    done: t('diterapkan'),
    alsoChanges: [STOCKS_KEY, MUTATIONS_KEY, COUNTED_PRODUCTS_KEY, PRODUCTS_KEY],
  });
  const unsaved = Object.keys(readUnsaved(take.id)).length;
  const columns: ReportColumn<StockOpnameItem>[] = [
    {
      head: t('produk'),
      value: ({ productName }) => productName,
      cell: ({ productName, variantName, expectedQty, actualQty, notes }) => (
        <>
          <span className="font-medium">{[productName || '–', variantName].filter(Boolean).join(' · ')}</span>
          <span className="block text-small text-ink-soft lg:hidden">
            {t('sistemAktual', { expected: formatNumber(expectedQty), actual: formatNumber(actualQty) })}
            {notes && <span className="block italic">{notes}</span>}
          </span>
        </>
      ),
    },
    { head: t('stokSistem'), kind: 'number', wide: true, value: ({ expectedQty }) => expectedQty },
    { head: t('stokAktual'), kind: 'number', wide: true, value: ({ actualQty }) => actualQty },
    {
      head: t('selisih'),
      kind: 'number',
      signed: true,
      value: ({ variance }) => variance,
      cell: ({ variance }) => (
        <strong>
          {variance >= 0 && '+'}
          {formatNumber(variance)}
        </strong>
      ),
    },
    { head: t('catatan'), wide: true, value: ({ notes }) => notes || '–' },
  ];
  return (
    <div className="flex flex-col gap-4">
      <PageHead
        title={`${t('judul')} ${shortId(take.id)}`}
        badge={<StockTakeStatus status={take.status} />}
        description={[formatDate(take.createdAt, lang), take.notes].filter(Boolean).join(' · ')}
        parent={{ label: t('opname'), href: '/stock-opname' }}
      />
      {unsaved > 0 && <HintBox tone="warning">{t('tidakIkut', { n: formatNumber(unsaved) })}</HintBox>}
      <div className="flex flex-wrap gap-2">
        <OpnameExportButton items={take.items} outletId={take.outletId} createdAt={take.createdAt} />
        {take.status === 'submitted' && (
          <Button look="primary" busy={apply.isPending} onClick={() => apply.mutate(take.id)}>
            {t('terapkan')}
          </Button>
        )}
      </div>
      {take.items.length === 0 && <EmptyState title={t('belumAda')} />}
      {take.items.length > 0 && (
        <div className="rounded-card border border-line bg-surface px-4 shadow-card">
          <ReportTable rows={take.items} rowKey={({ id }) => id} columns={columns} />
        </div>
      )}
    </div>
  );
}
