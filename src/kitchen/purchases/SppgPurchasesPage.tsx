import { useState } from 'react';
import { formatDate } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { sppgApi } from '#kitchen/sppgApi.ts';
import type { SppgPurchase } from '#kitchen/sppgRecords.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    judul: 'Pembelian Bahan',
    sub: 'Penerimaan bahan → stok bertambah',
    noun: 'pembelian',
    tambah: 'Pembelian Baru',
    colTanggal: 'Tanggal',
    colSupplier: 'Supplier',
    colItem: 'Bahan',
    nItem: '{n} item',
    colTotal: 'Total',
    kosongDesc: 'Catat penerimaan bahan dari supplier',
    lihat: 'Lihat pembelian',
  },
  en: {
    judul: 'Ingredient Purchases',
    sub: 'Receive ingredients → stock added',
    noun: 'purchases',
    tambah: 'New Purchase',
    colTanggal: 'Date',
    colItem: 'Items',
    nItem: '{n} items',
    kosongDesc: 'Record ingredient receipts from suppliers',
    lihat: 'View purchase',
  },
} satisfies TextDictionary;

const PurchaseForm = lazyPart(async () => (await import('#kitchen/purchases/PurchaseForm.tsx')).PurchaseForm);
const PurchasePanel = lazyPart(
  async () => (await import('#kitchen/purchases/PurchasePanel.tsx')).PurchasePanel,
);

/** The first three ingredients, which tell most purchases apart. */
const goodsOf = ({ items }: SppgPurchase) =>
  items
    .flatMap(({ bahan }) => bahan?.name || [])
    .slice(0, 3)
    .join(', ');

/** What came in for the kitchen. */
export default function SppgPurchasesPage() {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const [isAdding, setAdding] = useState(false);
  const [opened, setOpened] = useState<SppgPurchase>();
  const list = usePagedList({
    key: ['sppg', 'purchase'],
    params: ({ page, limit }) => ({ page, limit }),
    pages: sppgApi.purchaseList,
  });

  return (
    <>
      <ListScreen
        isPlain
        list={list}
        title={t('judul')}
        phoneDescription={t('sub')}
        noun={t('noun')}
        rowName={({ supplierName }) => supplierName || '–'}
        columns={[
          {
            head: t('colTanggal'),
            short: true,
            className: 'numeric',
            cell: ({ date }) => formatDate(date, lang),
          },
          {
            head: t('colSupplier'),
            cell: (purchase) => purchase.supplierName || '–',
            note: (purchase) => goodsOf(purchase),
          },
          { head: t('colItem'), numeric: true, cell: ({ items }) => formatNumber(items.length) },
          { head: t('colTotal'), numeric: true, cell: ({ total }) => formatRupiah(total) },
        ]}
        card={(purchase) => ({
          title: purchase.supplierName || '–',
          value: formatRupiah(purchase.total),
          details: [formatDate(purchase.date, lang), t('nItem', { n: formatNumber(purchase.items.length) })],
        })}
        onRow={setOpened}
        actions={(row) => [{ label: t('lihat'), icon: 'solar:eye-linear', onClick: () => setOpened(row) }]}
        add={{ label: t('tambah'), onClick: () => setAdding(true) }}
        empty={{ description: t('kosongDesc') }}
      />
      {opened && <PurchasePanel purchase={opened} onClose={() => setOpened(undefined)} />}
      {isAdding && <PurchaseForm onClose={() => setAdding(false)} />}
    </>
  );
}
