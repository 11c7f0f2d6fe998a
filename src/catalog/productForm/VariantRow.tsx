import { memo } from 'react';
import { VariantFields, type VariantOffer } from '#catalog/productForm/VariantFields.tsx';
import {
  type Combination,
  NEW_VARIANT,
  type VariantFormValues,
} from '#catalog/productForm/variantEntries.ts';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { DecimalInput } from '#ui/fields/DecimalInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = {
  id: {
    pilih: 'Pilih untuk Edit Massal',
    jadikanUtama: 'Jadikan varian utama',
    utama: 'Utama',
    ada: 'Ada',
    detail: 'Detail varian',
    harga: 'Harga Jual',
    ikutiUtama: 'Ikuti utama',
    ikutiProduk: 'Ikuti produk',
    stok: 'Stok',
    berat: 'Berat',
    sku: 'SKU / Barcode Varian',
    contohSku: 'cth. 899123456789',
    bantuSku: 'Isi barcode ini agar scan kasir langsung mengenali varian.',
  },
  en: {
    pilih: 'Select for Bulk Edit',
    jadikanUtama: 'Make this the main variant',
    utama: 'Main',
    ada: 'Exists',
    detail: 'Variant details',
    harga: 'Selling Price',
    ikutiUtama: 'Same as main',
    ikutiProduk: 'Same as product',
    stok: 'Stock',
    berat: 'Weight',
    sku: 'Variant SKU / Barcode',
    contohSku: 'e.g. 899123456789',
    bantuSku: 'Fill in this barcode, and a scan at the cashier finds the variant at once.',
  },
} satisfies TextDictionary;

interface VariantRowProps {
  combination: Combination;
  entry: VariantFormValues | undefined;
  offer: VariantOffer;
  isMain: boolean;
  isStored: boolean;
  isOpen: boolean;
  /** Undefined unless several are being edited at once. */
  isTicked: boolean | undefined;
  /** All of them stay the same from one drawing to the next: only a row that changes is drawn anew. */
  on: {
    change: (key: string, changed: Partial<VariantFormValues>) => void;
    main: (key: string) => void;
    open: (key: string) => void;
    tick: (key: string) => void;
  };
}

export const VariantRow = memo(function VariantRow({
  combination: { key, values },
  entry = NEW_VARIANT,
  offer,
  isMain,
  isStored,
  isOpen,
  isTicked,
  on,
}: VariantRowProps) {
  const t = useT(TEXTS);
  const label = values.map(({ value }) => value).join(' / ');
  const change = (changed: Partial<VariantFormValues>) => on.change(key, changed);
  return (
    <li className="border-t border-line py-2 first:border-t-0">
      <div className="flex flex-wrap items-center gap-x-1 gap-y-2">
        {isTicked !== undefined && (
          <label className="flex size-11 items-center justify-center" title={t('pilih')}>
            <input
              type="checkbox"
              checked={isTicked}
              onChange={() => on.tick(key)}
              aria-label={`${t('pilih')}: ${label}`}
              className="size-4.5 accent-accent"
            />
          </label>
        )}
        <IconButton
          icon={isMain ? 'solar:star-bold' : 'solar:star-linear'}
          label={`${t('jadikanUtama')}: ${label}`}
          title={t('jadikanUtama')}
          aria-pressed={isMain}
          className={isMain ? 'text-success' : 'text-ink-faint'}
          onClick={() => on.main(key)}
        />
        <button
          type="button"
          aria-expanded={isOpen}
          title={t('detail')}
          onClick={() => on.open(key)}
          className="flex min-h-11 min-w-2/3 flex-1 items-center gap-2 text-left text-body md:min-w-36"
        >
          <Icon
            name="solar:alt-arrow-right-linear"
            className={cn('size-4 transition-transform', isOpen && 'rotate-90')}
          />
          <span className={cn(isMain && 'font-bold text-success')}>{label}</span>
          {isMain && <Badge variant="success" label={t('utama')} />}
          {isStored && <Badge label={t('ada')} />}
        </button>
        <span className="w-40 min-w-32 flex-1 md:flex-none">
          <CurrencyInput
            aria-label={`${t('harga')} ${label}`}
            value={entry.price}
            onChange={(price) => change({ price })}
            placeholder={t('ikutiUtama')}
          />
        </span>
        {offer.isNew && (
          <span className="w-24">
            <DecimalInput
              aria-label={`${t('stok')} ${label}`}
              value={entry.stock}
              onChange={(stock) => change({ stock })}
              placeholder={t('stok')}
            />
          </span>
        )}
      </div>
      {isOpen && (
        <div className="mt-2 grid gap-3 rounded-control bg-surface-muted p-3 md:grid-cols-2 xl:grid-cols-3">
          <VariantFields entry={entry} onChange={change} offer={offer}>
            <FormField label={t('berat')}>
              <DecimalInput
                value={entry.weight || null}
                onChange={(weight) => change({ weight: weight ?? 0 })}
                placeholder={t('ikutiProduk')}
                suffix="gram"
              />
            </FormField>
            <TextField
              label={t('sku')}
              value={entry.sku}
              onChange={(sku) => change({ sku })}
              isScanned
              placeholder={t('contohSku')}
              note={t('bantuSku')}
            />
          </VariantFields>
        </div>
      )}
    </li>
  );
});
