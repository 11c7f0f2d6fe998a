import { useState } from 'react';
import { productsApi } from '#catalog/products.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { rawMaterialsApi } from '#inventory/rawMaterials.ts';
import { GoodsBadge } from '#purchasing/GoodsBadge.tsx';
import type { PurchaseFormLine } from '#purchasing/purchaseEntries.ts';
import { PickerRows } from '#ui/lists/PickerRows.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { usePagedList } from '#ui/lists/usePagedList.ts';
import { Modal } from '#ui/overlays/Modal.tsx';
import { Tabs } from '#ui/Tabs.tsx';
import { useMinWidth } from '#ui/useMinWidth.ts';

const TEXTS = {
  id: {
    pickerTitle: 'Pilih Produk / Bahan Baku',
    pickerSubtitle: 'Stok akan diupdate otomatis saat PO diterima',
    pickerSearch: 'Cari nama produk atau bahan baku…',
    tabAll: 'Semua',
    tabProduk: 'Produk',
    tabBahan: 'Bahan Baku',
    tidakDitemukan: 'Tidak ditemukan',
    cobaKataKunci: 'Coba kata kunci lain',
    gagal: 'Gagal memuat barang',
    varian: 'stok varian diisi lewat menu Stok',
  },
  en: {
    pickerTitle: 'Select Product / Raw Material',
    pickerSubtitle: 'Stock will be updated automatically when PO is received',
    pickerSearch: 'Search product or raw material name…',
    tabAll: 'All',
    tabProduk: 'Products',
    tabBahan: 'Raw Materials',
    tidakDitemukan: 'Not found',
    cobaKataKunci: 'Try a different keyword',
    gagal: 'Failed to load items',
    varian: 'stock of variants is entered in the Stock menu',
  },
} satisfies TextDictionary;

/** What was picked, without the line that it goes to. */
type PickedGoods = Omit<PurchaseFormLine, 'id' | 'qty'>;

type Tab = 'all' | 'product' | 'material';

interface PurchaseItemPickerProps {
  onPick: (goods: PickedGoods) => void;
  onClose: () => void;
}

/** Chooses what is bought. Mounted for each opening, so that the search starts empty. */
export function PurchaseItemPicker({ onPick, onClose }: PurchaseItemPickerProps) {
  const t = useT(TEXTS);
  const isWide = useMinWidth('md');
  const [tab, setTab] = useState<Tab>('all');
  const products = usePagedList({
    key: ['picker-products'],
    params: ({ search, page, limit }) => ({ search, sort: 'name-asc', page, limit }),
    pages: productsApi.list,
    step: 30,
    isPicker: true,
  });
  const materials = usePagedList({
    key: ['picker-raw-materials'],
    params: ({ search, page, limit }) => ({ search, sort: 'name-asc', page, limit }),
    pages: rawMaterialsApi.list,
    step: 30,
    isPicker: true,
  });
  const none = ({ status, total }: typeof products | typeof materials) => status === 'ready' && total === 0;
  const isEmpty = (tab === 'material' || none(products)) && (tab === 'product' || none(materials));
  const pick = (goods: PickedGoods) => {
    onPick(goods);
    onClose();
  };

  return (
    <Modal isOpen onClose={onClose} title={t('pickerTitle')}>
      <div className="-mx-4 -my-4 flex h-[65dvh] flex-col md:-mx-6 md:-my-5 md:h-120">
        <div className="flex flex-col gap-2 border-b border-line p-3 md:px-6">
          <p className="text-small text-ink-soft">{t('pickerSubtitle')}</p>
          <SearchBox
            value={products.search}
            onChange={(text) => {
              products.setSearch(text);
              materials.setSearch(text);
            }}
            placeholder={t('pickerSearch')}
            // A phone's keyboard would cover the goods.
            autoFocus={isWide === true}
          />
          <Tabs
            value={tab}
            onChange={setTab}
            options={[
              { value: 'all', label: t('tabAll') },
              { value: 'product', label: t('tabProduk') },
              { value: 'material', label: t('tabBahan') },
            ]}
          />
        </div>
        <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain">
          {isEmpty && (
            <p className="px-4 py-12 text-center text-body text-ink-soft">
              <strong className="block text-ink">{t('tidakDitemukan')}</strong>
              {t('cobaKataKunci')}
            </p>
          )}
          {tab !== 'material' && (
            <PickerRows list={products} failed={t('gagal')}>
              {({ id, name, sku, costPrice, hasVariants }) => (
                <GoodsRow
                  key={id}
                  goods={{
                    kind: 'product',
                    sourceId: id,
                    name,
                    detail: [sku, hasVariants && t('varian')].filter(Boolean).join(' · '),
                    unit: 'pcs',
                    price: costPrice ?? 0,
                  }}
                  onPick={pick}
                />
              )}
            </PickerRows>
          )}
          {tab !== 'product' && (
            <PickerRows list={materials} failed={t('gagal')}>
              {({ id, name, unit, costPrice }) => (
                <GoodsRow
                  key={id}
                  goods={{
                    kind: 'material',
                    sourceId: id,
                    name,
                    detail: `${t('tabBahan')} · ${unit}`,
                    unit,
                    price: costPrice,
                  }}
                  onPick={pick}
                />
              )}
            </PickerRows>
          )}
        </div>
      </div>
    </Modal>
  );
}

interface GoodsRowProps {
  goods: PickedGoods;
  onPick: (goods: PickedGoods) => void;
}

function GoodsRow({ goods, onPick }: GoodsRowProps) {
  const { kind, name, detail, price } = goods;
  return (
    <li>
      <button
        type="button"
        onClick={() => onPick(goods)}
        className="flex min-h-14 w-full items-center gap-3 border-b border-line px-4 py-2 text-left text-body hover:bg-surface-muted md:px-6"
      >
        <GoodsBadge kind={kind} />
        <span className="min-w-0 flex-1">
          <span className="block font-semibold break-words">{name}</span>
          <span className="block text-small text-ink-soft">{detail}</span>
        </span>
        <span className="numeric shrink-0">{formatRupiah(price)}</span>
      </button>
    </li>
  );
}
