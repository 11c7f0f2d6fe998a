import { useMemo, useState } from 'react';
import { BulkVariantFields } from '#catalog/productForm/BulkVariantFields.tsx';
import type { ProductCardProps } from '#catalog/productForm/formParts.ts';
import { VariantRow } from '#catalog/productForm/VariantRow.tsx';
import {
  bulkApplied,
  type Combination,
  combinationKey,
  isBroken,
  mainCombination,
  mainVariant,
  NEW_VARIANT,
  type VariantFormValues,
} from '#catalog/productForm/variantEntries.ts';
import type { Product } from '#catalog/products.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { CustomerLevel } from '#customers/customerLevels.ts';
import { Button } from '#ui/Button.tsx';
import { toggled } from '#ui/fields/toggled.ts';
import { HintBox } from '#ui/HintBox.tsx';

const TEXTS = {
  id: {
    dihasilkan: '{n} varian dihasilkan',
    satu: 'Varian',
    harga: 'Harga Jual',
    stok: 'Stok',
    editMassal: 'Edit Massal',
    tanpaHarga: 'Varian yang belum diberi harga akan dijual Rp 0.',
    mulaiKosong: 'Varian baru mulai dari stok 0. Setelah disimpan, isi stoknya di menu Stok.',
    stokLama: 'Stok produk sekarang ({n}) tidak ikut pindah ke varian.',
  },
  en: {
    dihasilkan: '{n} variants generated',
    satu: 'Variant',
    harga: 'Selling Price',
    stok: 'Stock',
    editMassal: 'Bulk Edit',
    tanpaHarga: 'Variants without a price will be sold for Rp 0.',
    mulaiKosong: 'New variants start with a stock of 0. Once saved, enter it in the menu Stock.',
    stokLama: "The product's present stock ({n}) doesn't move to the variants.",
  },
} satisfies TextDictionary;

interface GeneratedVariantsProps extends ProductCardProps {
  product?: Product;
  combinations: Combination[];
  levels: CustomerLevel[];
}

/** The variants that the chosen options make: their prices, one by one or several at once. */
export function GeneratedVariants({ form, set, product, combinations, levels }: GeneratedVariantsProps) {
  const t = useT(TEXTS);
  const { hasServicePrices, bulk } = form;
  const [folded, setFolded] = useState<ReadonlySet<string>>(new Set());

  // The ids alone: with the prices of the levels, each key typed there would draw every row anew.
  const levelIds = form.hasLevelPrices ? form.levelPrices.map(({ levelId }) => levelId).join() : '';
  const tiers = form.hasTiers ? form.tiers : undefined;
  const offer = useMemo(
    () => ({
      hasServicePrices,
      levels: levels.filter(({ id }) => levelIds.split(',').includes(id)),
      tiers: tiers ?? [],
      isNew: !product,
    }),
    [hasServicePrices, levels, levelIds, tiers, product],
  );
  const on = useMemo(
    () => ({
      change: (key: string, changed: Partial<VariantFormValues>) =>
        set(({ variants }) => ({
          variants: { ...variants, [key]: { ...(variants[key] ?? NEW_VARIANT), ...changed } },
        })),
      main: (mainKey: string) => set({ mainKey }),
      open: (key: string) => setFolded((keys) => toggled(keys, key)),
      tick: (key: string) =>
        set((now) => ({
          bulk: now.bulk && { ...now.bulk, keys: [...toggled(new Set(now.bulk.keys), key)] },
        })),
    }),
    [set],
  );

  if (combinations.length === 0) return null;
  const stored = (product?.variants ?? []).filter((variant) => !isBroken(variant));
  const storedKeys = new Set(stored.map(({ variantValues }) => combinationKey(variantValues)));
  const hasNew = product && combinations.some(({ key }) => !storedKeys.has(key));
  const mainKey = mainCombination(form, combinations)?.key;
  // Where a variant has no price, the product's applies: that of the main variant, if it has one.
  const isFree =
    !(mainVariant(form, combinations)?.price || form.price) &&
    combinations.some(({ key }) => !form.variants[key]?.price);
  const everyKey = combinations.map(({ key }) => key);

  return (
    <>
      <div className="flex items-center gap-3">
        <p className="numeric flex-1 text-body font-semibold">
          {t('dihasilkan', { n: combinations.length })}
        </p>
        <Button
          small
          icon="solar:pen-2-linear"
          aria-pressed={bulk !== undefined}
          onClick={() => {
            set({ bulk: bulk ? undefined : { keys: everyKey, values: NEW_VARIANT } });
            if (!bulk) setFolded(new Set(everyKey));
          }}
        >
          {t('editMassal')}
        </Button>
      </div>
      {bulk && (
        <BulkVariantFields
          offer={offer}
          values={bulk.values}
          onChange={(changed) => set({ bulk: { ...bulk, values: { ...bulk.values, ...changed } } })}
          ticked={everyKey.filter((key) => bulk.keys.includes(key)).length}
          total={combinations.length}
          onTickAll={(all) => set({ bulk: { ...bulk, keys: all ? everyKey : [] } })}
          onApply={() => {
            set(bulkApplied);
            setFolded(new Set());
          }}
        />
      )}
      {isFree && <HintBox tone="warning">{t('tanpaHarga')}</HintBox>}
      {hasNew && (
        <p className="rounded-control bg-warning-soft p-3 text-small">
          {t('mulaiKosong')}{' '}
          {!product.hasVariants && product.stock ? t('stokLama', { n: formatNumber(product.stock) }) : ''}
        </p>
      )}
      <p
        aria-hidden
        className="-mb-3 hidden gap-1 text-caption font-semibold text-ink-soft md:flex [&>*+*]:pl-3"
      >
        <span className="flex-1">{t('satu')}</span>
        <span className="w-40">{t('harga')}</span>
        {!product && <span className="w-24">{t('stok')}</span>}
      </p>
      <ul>
        {combinations.map((combination) => (
          <VariantRow
            key={combination.key}
            combination={combination}
            entry={form.variants[combination.key]}
            offer={offer}
            isMain={combination.key === mainKey}
            isStored={storedKeys.has(combination.key)}
            isOpen={!folded.has(combination.key)}
            isTicked={bulk?.keys.includes(combination.key)}
            on={on}
          />
        ))}
      </ul>
    </>
  );
}
