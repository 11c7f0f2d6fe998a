import { PRODUCTS_KEY } from '#catalog/products.ts';
import { formatDate } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { MUTATIONS_KEY } from '#inventory/stock/stockMutations.ts';
import { STOCKS_KEY } from '#inventory/stock/stocks.ts';
import { StockTakeExport } from '#inventory/stockTakes/StockTakeExport.tsx';
import { StockTakeStatus } from '#inventory/stockTakes/StockTakeStatus.tsx';
import {
  COUNTED_PRODUCTS_KEY,
  STOCK_TAKES_KEY,
  type StockOpname,
  shortId,
  stockOpnameApi,
} from '#inventory/stockTakes/stockTakes.ts';
import { readUnsaved } from '#inventory/stockTakes/unsavedCounts.ts';
import { Button } from '#ui/Button.tsx';
import { EmptyState } from '#ui/EmptyState.tsx';
import { useWrite } from '#ui/forms/useRecordWrites.ts';
import { HintBox } from '#ui/HintBox.tsx';
import { PageHead } from '#ui/PageHead.tsx';

const TEXTS = {
  id: {
    judul: 'Detail Opname',
    opname: 'Stock Opname',
    terapkan: 'Terapkan ke stok',
    diterapkan: 'Stok sudah disesuaikan',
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
        <StockTakeExport items={take.items} outletId={take.outletId} createdAt={take.createdAt} />
        {take.status === 'submitted' && (
          <Button look="primary" busy={apply.isPending} onClick={() => apply.mutate(take.id)}>
            {t('terapkan')}
          </Button>
        )}
      </div>
      {take.items.length === 0 && <EmptyState title={t('belumAda')} />}
      {take.items.length > 0 && (
        <ul className="divide-y divide-line rounded-card border border-line bg-surface shadow-card">
          {take.items.map(({ id, productName, variantName, expectedQty, actualQty, variance, notes }) => (
            <li key={id} className="flex items-start justify-between gap-4 px-4 py-3">
              <div className="min-w-0">
                <p className="font-medium break-words">
                  {[productName || '–', variantName].filter(Boolean).join(' · ')}
                </p>
                <p className="text-small text-ink-soft">
                  {t('sistemAktual', {
                    expected: formatNumber(expectedQty),
                    actual: formatNumber(actualQty),
                  })}
                </p>
                {notes && <p className="text-small text-ink-soft italic">{notes}</p>}
              </div>
              <span
                className={
                  variance < 0 ? 'numeric font-semibold text-danger' : 'numeric font-semibold text-success'
                }
              >
                {variance >= 0 && '+'}
                {formatNumber(variance)}
              </span>
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
