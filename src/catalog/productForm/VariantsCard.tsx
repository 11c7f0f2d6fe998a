import { useMemo, useState } from 'react';
import { BrokenVariants } from '#catalog/productForm/BrokenVariants.tsx';
import { BulkVariantFields } from '#catalog/productForm/BulkVariantFields.tsx';
import type { ProductCardProps } from '#catalog/productForm/formParts.ts';
import { NoStockNote } from '#catalog/productForm/NoStockNote.tsx';
import { VariantRow } from '#catalog/productForm/VariantRow.tsx';
import { VariantTypePanel } from '#catalog/productForm/VariantTypePanel.tsx';
import {
  combinationKey,
  combinationsOf,
  isBroken,
  isKnown,
  mainVariant,
  NEW_VARIANT,
  type VariantFormValues,
  withBulk,
} from '#catalog/productForm/variantEntries.ts';
import type { Product } from '#catalog/products.ts';
import {
  VARIANT_TYPES_KEY,
  type VariantType,
  type VariantTypeInput,
  variantsApi,
} from '#catalog/variantTypes.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { CustomerLevel } from '#customers/customerLevels.ts';
import { Button } from '#ui/Button.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { Switch } from '#ui/fields/Switch.tsx';
import { toggled } from '#ui/fields/toggled.ts';
import { CardNote, FormCard } from '#ui/forms/FormPage.tsx';
import { useWrite } from '#ui/forms/useRecordWrites.ts';
import { HintBox } from '#ui/HintBox.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = {
  id: {
    varian: 'Varian Produk',
    varianNote: 'Ukuran, warna, rasa, dll.',
    aktifkan: 'Aktifkan untuk menambah ukuran, warna, atau tipe lainnya.',
    tambahTipe: '+ Tambah Tipe Varian',
    tipeBaru: 'Tipe Varian Baru',
    dihasilkan: '{n} varian dihasilkan',
    satu: 'Varian',
    harga: 'Harga Jual',
    stok: 'Stok',
    editMassal: 'Edit Massal',
    tanpaHarga: 'Varian yang belum diberi harga akan dijual Rp 0.',
    mulaiKosong: 'Varian baru mulai dari stok 0. Setelah disimpan, isi stoknya di menu Stok.',
    stokLama: 'Stok produk sekarang ({n}) tidak ikut pindah ke varian.',
    tetap: '{n} varian memakai opsi yang sudah dihapus. Varian itu tetap ada seperti semula.',
    gagalTipe: 'Tipe varian tidak bisa dibaca. Produk bisa disimpan; variannya tetap seperti semula.',
  },
  en: {
    varian: 'Product Variants',
    varianNote: 'Size, colour, flavour, and so on.',
    aktifkan: 'Switch on to add sizes, colours or other types.',
    tambahTipe: '+ Add Variant Type',
    tipeBaru: 'New Variant Type',
    dihasilkan: '{n} variants generated',
    satu: 'Variant',
    harga: 'Selling Price',
    stok: 'Stock',
    editMassal: 'Bulk Edit',
    tanpaHarga: 'Variants without a price will be sold for Rp 0.',
    mulaiKosong: 'New variants start with a stock of 0. Once saved, enter it in the menu Stock.',
    stokLama: "The product's present stock ({n}) doesn't move to the variants.",
    tetap: '{n} variants use options that were deleted. They stay as they are.',
    gagalTipe: "Variant types couldn't be read. The product can be saved; its variants stay as they are.",
  },
} satisfies TextDictionary;

const VariantTypeForm = lazyPart(
  async () => (await import('#catalog/variants/VariantTypeForm.tsx')).VariantTypeForm,
);

interface VariantsCardProps extends ProductCardProps {
  product?: Product;
  /** Undefined while they are read, or could not be. */
  types: VariantType[] | undefined;
  typesFailed: boolean;
  levels: CustomerLevel[];
}

export function VariantsCard({ form, set, product, types, typesFailed, levels }: VariantsCardProps) {
  const t = useT(TEXTS);
  const { hasVariants, chosenTypes, hasServicePrices } = form;
  const combinations = useMemo(
    () => combinationsOf({ hasVariants, chosenTypes }, types ?? [], product?.variants),
    [hasVariants, chosenTypes, types, product],
  );
  const [folded, setFolded] = useState<ReadonlySet<string>>(new Set());
  /** Undefined unless several variants are being edited at once. */
  const [ticked, setTicked] = useState<ReadonlySet<string>>();
  const createType = useWrite(
    async (body: VariantTypeInput) => variantsApi.get((await variantsApi.create(body)).id),
    VARIANT_TYPES_KEY,
    { untilRead: true },
  );
  const [isCreating, setCreating] = useState(false);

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
      tick: (key: string) => setTicked((keys) => toggled(keys ?? new Set(), key)),
    }),
    [set],
  );

  const usable = (product?.variants ?? []).filter((variant) => !isBroken(variant));
  const storedKeys = new Set(usable.map(({ variantValues }) => combinationKey(variantValues)));
  const kept = types ? usable.filter((variant) => !isKnown(variant, types)).length : 0;
  const mainKey = combinations.some(({ key }) => key === form.mainKey) ? form.mainKey : combinations[0]?.key;
  const hasEmpty = combinations.some(({ key }) => !form.variants[key]?.stock);
  const offered = (types ?? []).filter(({ id }) => !chosenTypes.some(({ typeId }) => typeId === id));
  const hasNew = product && combinations.some(({ key }) => !storedKeys.has(key));
  // Where a variant has no price, the product's applies: that of the main variant, if it has one.
  const isFree =
    !(mainVariant(form, combinations)?.price || form.price) &&
    combinations.some(({ key }) => !form.variants[key]?.price);
  const everyKey = () => new Set(combinations.map(({ key }) => key));

  /** One that is made here is meant for this product, with all that it offers. */
  async function addType(body: VariantTypeInput) {
    const { id: typeId, values } = await createType.mutateAsync(body);
    const valueIds = values.map(({ id }) => id);
    set((now) => ({ chosenTypes: [...now.chosenTypes, { typeId, valueIds }] }));
  }
  function applyBulk(values: VariantFormValues) {
    set(({ variants }) => {
      const changed = [...(ticked ?? [])].map((key) => [key, withBulk(variants[key] ?? NEW_VARIANT, values)]);
      return { variants: { ...variants, ...Object.fromEntries(changed) } };
    });
    setTicked(undefined);
    setFolded(new Set());
  }

  return (
    <FormCard
      title={t('varian')}
      name="variants"
      aside={
        <Switch
          label={t('varian')}
          checked={hasVariants}
          onChange={(next) => set({ hasVariants: next, chosenTypes: [] })}
        />
      }
    >
      <CardNote>{t(hasVariants ? 'varianNote' : 'aktifkan')}</CardNote>
      {typesFailed && <CardNote>{t('gagalTipe')}</CardNote>}
      {product && <BrokenVariants product={product} />}
      {hasVariants && types && (
        <>
          {chosenTypes.map((chosen) => (
            <VariantTypePanel
              key={chosen.typeId}
              type={types.find(({ id }) => id === chosen.typeId)}
              valueIds={chosen.valueIds}
              onChange={(valueIds) =>
                set({
                  chosenTypes: chosenTypes.map((one) =>
                    one.typeId === chosen.typeId ? { ...one, valueIds } : one,
                  ),
                })
              }
              onRemove={() => set({ chosenTypes: chosenTypes.filter((one) => one !== chosen) })}
            />
          ))}
          {offered.length > 0 && (
            <SearchableSelect
              options={offered}
              value=""
              onChange={(typeId) =>
                typeId && set({ chosenTypes: [...chosenTypes, { typeId, valueIds: [] }] })
              }
              placeholder={t('tambahTipe')}
            />
          )}
          <Button
            small
            icon="solar:add-circle-linear"
            className="self-start"
            onClick={() => setCreating(true)}
          >
            {t('tipeBaru')}
          </Button>
          {isCreating && <VariantTypeForm onSave={addType} onClose={() => setCreating(false)} />}
          {kept > 0 && <CardNote>{t('tetap', { n: kept })}</CardNote>}
          {combinations.length > 0 && (
            <>
              <div className="flex items-center gap-3">
                <p className="numeric flex-1 text-body font-semibold">
                  {t('dihasilkan', { n: combinations.length })}
                </p>
                <Button
                  small
                  icon="solar:pen-2-linear"
                  aria-pressed={ticked !== undefined}
                  onClick={() => {
                    setTicked(ticked ? undefined : everyKey());
                    if (!ticked) setFolded(everyKey());
                  }}
                >
                  {t('editMassal')}
                </Button>
              </div>
              {ticked && (
                <BulkVariantFields
                  offer={offer}
                  ticked={ticked.size}
                  total={combinations.length}
                  onTickAll={(all) => setTicked(all ? everyKey() : new Set())}
                  onApply={applyBulk}
                />
              )}
              {!product && !form.allowNegativeStock && hasEmpty && <NoStockNote set={set} />}
              {isFree && <HintBox tone="warning">{t('tanpaHarga')}</HintBox>}
              {hasNew && (
                <p className="rounded-control bg-warning-soft p-3 text-small text-pretty">
                  {t('mulaiKosong')}{' '}
                  {!product.hasVariants && product.stock
                    ? t('stokLama', { n: formatNumber(product.stock) })
                    : ''}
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
                    isTicked={ticked?.has(combination.key)}
                    on={on}
                  />
                ))}
              </ul>
            </>
          )}
        </>
      )}
    </FormCard>
  );
}
