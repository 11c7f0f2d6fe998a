import {
  type ComponentProps,
  type FormEvent,
  memo,
  type ReactNode,
  useDeferredValue,
  useMemo,
  useRef,
  useState,
} from 'react';
import { CategoryChips } from '#catalog/CategoryChips.tsx';
import { ALL_CATEGORIES } from '#catalog/categoryTree.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ProductGrid, ProductGridPlaceholder } from '#pos/products/ProductGrid.tsx';
import { filterRows, type GridRow, isSoldOut } from '#pos/products/posCatalog.ts';
import type { PosCatalog } from '#pos/products/usePosCatalog.ts';
import { useTypingScanner } from '#scanner/useTypingScanner.ts';
import { CountBadge } from '#ui/CountBadge.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useStableCallback } from '#ui/useStableCallback.ts';

const TEXTS = {
  id: {
    cariProdukPlaceholder: 'Cari nama, SKU, atau barcode…',
    hapusPencarian: 'Hapus pencarian',
    scanBarcodeTitle: 'Scan barcode',
    itemManualTitle: 'Item manual',
    billTersimpanTitle: 'Bill tersimpan',
    gagalMemuat: 'Gagal memuat produk',
    toastScanTidakDitemukan: 'Produk dgn kode itu tidak ditemukan. Cek hasil pencarian',
  },
  en: {
    cariProdukPlaceholder: 'Search name, SKU, or barcode…',
    hapusPencarian: 'Clear search',
    itemManualTitle: 'Manual item',
    billTersimpanTitle: 'Saved bills',
    gagalMemuat: 'Failed to load products',
    toastScanTidakDitemukan: 'No product matches that code. Check the search results',
  },
} satisfies TextDictionary;

const BarcodeScannerModal = lazyPart(
  async () => (await import('#scanner/BarcodeScannerModal.tsx')).BarcodeScannerModal,
);

const NothingShown = lazyPart(async () => (await import('#pos/products/NothingShown.tsx')).NothingShown);

/** The chip of the digital products, beside the categories. */
const PPOB = '__ppob';
const PPOB_CHIP = [{ id: PPOB, name: 'PPOB' }];

interface ProductSideProps {
  catalog: PosCatalog;
  /** The sale is made for a later day. */
  isPreOrder: boolean;
  onAdd: (row: GridRow) => void;
  /** Keys that are pressed now are the customer's cash, unless a scanner types them. */
  isTakingCash: boolean;
  /** A scanner has typed a code, perhaps into the cash. */
  onCodeTyped: () => void;
  /** The sale of digital products, while the store has them; `panel` takes the place of the grid. */
  ppob?: { isOn: boolean; onToggle: (isOn: boolean) => void; panel: ReactNode };
  heldBillCount: number;
  onHeldBills: () => void;
  onManualItem: () => void;
}

/** Where the cashier finds what is sold: by name, by category, by code. */
export const ProductSide = memo(function ProductSide({
  catalog,
  isPreOrder,
  onAdd,
  isTakingCash,
  onCodeTyped,
  ppob,
  heldBillCount,
  onHeldBills,
  onManualItem,
}: ProductSideProps) {
  const t = useT(TEXTS);
  const input = useRef<HTMLInputElement>(null);
  const [searchQuery, setSearchQuery] = useState('');
  const [isScanning, setScanning] = useState(false);
  const [selectedCategory, setSelectedCategory] = useState(ALL_CATEGORIES);
  // The field follows every key at once, the grid as soon as it can.
  const shownSearch = useDeferredValue(searchQuery);
  const filteredProducts = useMemo(
    () =>
      filterRows(catalog.rows, {
        search: shownSearch,
        category: selectedCategory,
        tree: catalog.categoryTree,
      }),
    [catalog.rows, catalog.categoryTree, shownSearch, selectedCategory],
  );

  function searchFor(text: string) {
    setSearchQuery(text);
    // Goods are searched, and they must show.
    if (ppob?.isOn) ppob.onToggle(false);
  }

  const press = useStableCallback((row: GridRow) => {
    if (!isSoldOut(row, isPreOrder)) onAdd(row);
    // A delivery may have been entered on another device since.
    else catalog.renew([{ productId: row.id }]);
  });

  function scan(code: string) {
    setScanning(false);
    const row = catalog.findProductByCode(code);
    if (row) return onAdd(row);
    searchFor(code);
    toast.error(t('toastScanTidakDitemukan'));
  }
  useTypingScanner({
    onScan(code) {
      onCodeTyped();
      scan(code);
    },
    isProduct: (code) => catalog.findProductByCode(code) !== undefined,
    isTakingCash,
  });

  /** A scanner ends its code with Enter; a text that is no code only filters. */
  function enter(event: FormEvent) {
    event.preventDefault();
    const row = catalog.findProductByCode(input.current!.value);
    if (row) {
      onAdd(row);
      setSearchQuery('');
    } else input.current!.select();
  }

  const choose = useStableCallback((id: string) => {
    ppob?.onToggle(id === PPOB);
    if (id !== PPOB) setSelectedCategory(id);
  });

  return (
    <section className="flex min-h-0 min-w-0 flex-1 flex-col">
      <div className="flex items-center gap-2 p-3">
        <form onSubmit={enter} className="relative min-w-0 flex-1">
          <Icon
            name="solar:magnifer-linear"
            className="pointer-events-none absolute top-1/2 left-3 -translate-y-1/2 text-ink-faint"
          />
          <input
            ref={input}
            type="search"
            value={searchQuery}
            onChange={(event) => searchFor(event.target.value)}
            placeholder={t('cariProdukPlaceholder')}
            aria-label={t('cariProdukPlaceholder')}
            autoComplete="off"
            enterKeyHint="search"
            className={`${inputClass} px-10 text-ellipsis [&::-webkit-search-cancel-button]:hidden`}
          />
          {searchQuery && (
            <IconButton
              icon="solar:close-circle-linear"
              label={t('hapusPencarian')}
              // A phone's keyboard stays as it is, open or closed.
              onPointerDown={(event) => event.preventDefault()}
              onClick={() => searchFor('')}
              className="absolute inset-y-0 right-0"
            />
          )}
        </form>
        <ToolButton
          icon="solar:scanner-linear"
          label={t('scanBarcodeTitle')}
          onClick={() => setScanning(true)}
        />
        <ToolButton icon="solar:pen-new-square-linear" label={t('itemManualTitle')} onClick={onManualItem} />
        <ToolButton icon="solar:bill-list-linear" label={t('billTersimpanTitle')} onClick={onHeldBills}>
          <CountBadge count={heldBillCount} className="bg-warning" />
        </ToolButton>
      </div>
      {(!catalog.lacksCategories || ppob) && (
        <CategoryChips
          tree={catalog.categoryTree}
          selected={ppob?.isOn ? PPOB : selectedCategory}
          extra={ppob && PPOB_CHIP}
          onSelect={choose}
        />
      )}
      {ppob?.isOn ? (
        <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain p-3">{ppob.panel}</div>
      ) : catalog.isLoadingProducts ? (
        <ProductGridPlaceholder />
      ) : catalog.hasFailed ? (
        // Also when the bundles came: they would look like all that the shop sells.
        <ErrorState message={t('gagalMemuat')} onRetry={catalog.readAgain} />
      ) : filteredProducts.length === 0 ? (
        <NothingShown hasProducts={catalog.rows.length > 0} />
      ) : (
        <ProductGrid
          rows={filteredProducts}
          choice={`${selectedCategory} ${shownSearch}`}
          isPreOrder={isPreOrder}
          onPress={press}
        />
      )}
      {isScanning && <BarcodeScannerModal onScan={scan} onClose={() => setScanning(false)} />}
    </section>
  );
});

function ToolButton(props: ComponentProps<typeof IconButton>) {
  return <IconButton {...props} title={props.label} className="border border-line bg-surface" />;
}
