import { type Product, productsApi } from '#catalog/products.ts';
import { cn } from '#core/cn.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { PickerRows } from '#ui/lists/PickerRows.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { usePagedList } from '#ui/lists/usePagedList.ts';
import { Modal } from '#ui/overlays/Modal.tsx';
import { useMinWidth } from '#ui/useMinWidth.ts';

const TEXTS = {
  id: {
    pilihProduk: 'Pilih Produk',
    cari: 'Cari nama atau SKU produk…',
    dipilih: '{n} produk dipilih',
    gagalMemuat: 'Gagal memuat produk',
    tidakAdaHasil: 'Tidak ada hasil untuk "{q}".',
    tidakAdaProduk: 'Tidak ada produk tersedia.',
    tambah: 'Tambah',
    ditambah: 'Ditambah',
    selesai: 'Selesai',
    selesaiN: 'Selesai ({n} dipilih)',
  },
  en: {
    pilihProduk: 'Select Products',
    cari: 'Search product name or SKU…',
    dipilih: '{n} products selected',
    gagalMemuat: 'Failed to load products',
    tidakAdaHasil: 'No results for "{q}".',
    tidakAdaProduk: 'No products available.',
    tambah: 'Add',
    ditambah: 'Added',
    selesai: 'Done',
    selesaiN: 'Done ({n} selected)',
  },
} satisfies TextDictionary;

export type PickedProduct = Pick<Product, 'id' | 'name' | 'price' | 'sku'>;

interface ProductPickerModalProps {
  isOpen: boolean;
  onClose: () => void;
  /** The products shown as chosen. The caller keeps the choice. */
  selectedIds: ReadonlySet<string>;
  /** A press on a product, chosen or not. */
  onToggle: (product: PickedProduct) => void;
  title?: string;
}

/** Chooses products from the store's catalogue. */
export function ProductPickerModal({
  isOpen,
  onClose,
  selectedIds,
  onToggle,
  title,
}: ProductPickerModalProps) {
  const t = useT(TEXTS);
  const count = selectedIds.size;
  return (
    <Modal
      isOpen={isOpen}
      onClose={onClose}
      title={title ?? t('pilihProduk')}
      size="lg"
      footer={
        <Button look="primary" className="w-full md:ml-auto md:flex md:w-auto" onClick={onClose}>
          {count > 0 ? t('selesaiN', { n: formatNumber(count) }) : t('selesai')}
        </Button>
      }
    >
      <ProductChoices selectedIds={selectedIds} onToggle={onToggle} />
    </Modal>
  );
}

/** Mounted for each opening, so that the search starts empty. */
function ProductChoices({
  selectedIds,
  onToggle,
}: Pick<ProductPickerModalProps, 'selectedIds' | 'onToggle'>) {
  const t = useT(TEXTS);
  const isWide = useMinWidth('md');
  const list = usePagedList({
    key: ['products-picker'],
    params: ({ search, page, limit }) => ({ search, limit, sort: 'name-asc', page }),
    pages: productsApi.list,
    step: 30,
    isPicker: true,
  });

  return (
    // One height whatever is found, so that the field stays where it is typed in.
    <div className="-mx-4 -my-4 flex h-[65dvh] flex-col md:-mx-6 md:-my-5 md:h-120">
      <div className="flex flex-col gap-2 border-b border-line p-3 md:px-6">
        <SearchBox
          value={list.search}
          onChange={list.setSearch}
          placeholder={t('cari')}
          // A phone's keyboard would cover the products.
          autoFocus={isWide === true}
        />
        <p className="text-small text-ink-soft">{t('dipilih', { n: formatNumber(selectedIds.size) })}</p>
      </div>
      <div
        aria-busy={list.isChanging}
        className={cn(
          'min-h-0 flex-1 overflow-y-auto overscroll-contain transition-opacity',
          list.isChanging && 'opacity-60 delay-200',
        )}
      >
        <PickerRows
          list={list}
          failed={t('gagalMemuat')}
          none={list.askedSearch ? t('tidakAdaHasil', { q: list.askedSearch }) : t('tidakAdaProduk')}
        >
          {(product) => (
            <ProductRow
              key={product.id}
              product={product}
              isChosen={selectedIds.has(product.id)}
              onToggle={onToggle}
            />
          )}
        </PickerRows>
      </div>
    </div>
  );
}

interface ProductRowProps {
  product: Product;
  isChosen: boolean;
  onToggle: (product: PickedProduct) => void;
}

function ProductRow({ product, isChosen, onToggle }: ProductRowProps) {
  const t = useT(TEXTS);
  const { id, name, sku, price } = product;
  return (
    <li
      className={cn(
        'flex min-h-16 items-center gap-3 border-b border-line px-4 py-2 last:border-b-0 md:px-6',
        isChosen && 'bg-accent-soft',
      )}
    >
      <span className="min-w-0 flex-1 text-body">
        <span className="block font-semibold break-words">{name}</span>
        <span className="numeric block truncate text-small text-ink-soft">
          {[formatRupiah(price), sku].filter(Boolean).join(' · ')}
        </span>
      </span>
      <Button
        small
        aria-pressed={isChosen}
        aria-label={`${t(isChosen ? 'ditambah' : 'tambah')}: ${name}`}
        icon={isChosen ? 'solar:check-circle-bold' : 'solar:add-circle-linear'}
        className={cn('min-w-28', isChosen && 'border-accent text-accent')}
        onClick={() => onToggle({ id, name, price, sku })}
      >
        {t(isChosen ? 'ditambah' : 'tambah')}
      </Button>
    </li>
  );
}
