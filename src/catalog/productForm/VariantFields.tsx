import type { ReactNode } from 'react';
import { LevelName } from '#catalog/productForm/LevelName.tsx';
import { SERVICE_PRICES, type TierFormRow } from '#catalog/productForm/priceEntries.ts';
import type { VariantFormValues } from '#catalog/productForm/variantEntries.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { CustomerLevel } from '#customers/customerLevels.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';

const TEXTS = {
  id: {
    modal: 'Harga Modal',
    perLayanan: 'Per Layanan',
    hargaLevel: 'Harga Level',
    hargaGrosir: 'Harga Grosir',
    ikutiProduk: 'Ikuti produk',
    ikutiUtama: 'Ikuti utama',
    ikutiLevel: 'Ikuti level',
    ikutiBase: 'Ikuti base',
    priceDineIn: 'Dine In',
    priceTakeaway: 'Takeaway',
    priceDelivery: 'Delivery',
    unit: '≥ {n} unit',
  },
  en: {
    modal: 'Cost Price',
    perLayanan: 'Per Service',
    hargaLevel: 'Level Prices',
    hargaGrosir: 'Wholesale Prices',
    ikutiProduk: 'Same as product',
    ikutiUtama: 'Same as main',
    ikutiLevel: 'Same as level',
    ikutiBase: 'Same as base',
    unit: '≥ {n} units',
  },
} satisfies TextDictionary;

/** The kinds of prices that the product's variants have. */
export interface VariantOffer {
  hasServicePrices: boolean;
  levels: CustomerLevel[];
  tiers: TierFormRow[];
  /** A stored product's stock is changed elsewhere. */
  isNew: boolean;
}

interface VariantFieldsProps {
  entry: VariantFormValues;
  onChange: (changed: Partial<VariantFormValues>) => void;
  offer: VariantOffer;
  /** Edits several variants at once: a field left empty changes none of them. */
  isBulk?: boolean;
  /** Further fields, before the special prices. */
  children?: ReactNode;
}

/** What a variant may have of its own beside its price; what stays empty follows the product. */
export function VariantFields({ entry, onChange, offer, isBulk, children }: VariantFieldsProps) {
  const t = useT(TEXTS);
  const head = (text: string) => (
    <p className="col-span-full -mb-1 text-small font-semibold text-ink-soft">{text}</p>
  );
  return (
    <>
      <FormField label={t('modal')}>
        <CurrencyInput
          value={entry.costPrice}
          onChange={(costPrice) => onChange({ costPrice })}
          placeholder={t(isBulk ? 'modal' : 'ikutiProduk')}
        />
      </FormField>
      {children}
      {offer.hasServicePrices && head(t('perLayanan'))}
      {offer.hasServicePrices &&
        SERVICE_PRICES.map((field) => (
          <FormField key={field} label={t(field)}>
            <CurrencyInput
              value={entry[field]}
              onChange={(price) => onChange({ [field]: price })}
              placeholder={isBulk ? '–' : t('ikutiUtama')}
            />
          </FormField>
        ))}
      {offer.levels.length > 0 && head(t('hargaLevel'))}
      {offer.levels.map((level) => (
        <FormField key={level.id} label={<LevelName level={level} />}>
          <CurrencyInput
            value={entry.levelPrices[level.id] ?? 0}
            onChange={(price) => onChange({ levelPrices: { ...entry.levelPrices, [level.id]: price } })}
            placeholder={isBulk ? '–' : t('ikutiLevel')}
          />
        </FormField>
      ))}
      {offer.tiers.length > 0 && head(t('hargaGrosir'))}
      {offer.tiers.map(({ id, minQty }) => {
        const tier = entry.tiers[id] ?? { price: 0, levelPrices: {} };
        const change = (changed: Partial<typeof tier>) =>
          onChange({ tiers: { ...entry.tiers, [id]: { ...tier, ...changed } } });
        const from = t('unit', { n: minQty ? formatNumber(minQty) : '?' });
        return [
          <FormField key={id} label={from}>
            <CurrencyInput
              value={tier.price}
              onChange={(price) => change({ price })}
              placeholder={isBulk ? '–' : t('ikutiUtama')}
            />
          </FormField>,
          ...offer.levels.map((level) => (
            <FormField
              key={`${id} ${level.id}`}
              label={
                <>
                  {from} <LevelName level={level} />
                </>
              }
            >
              <CurrencyInput
                value={tier.levelPrices[level.id] ?? 0}
                onChange={(price) => change({ levelPrices: { ...tier.levelPrices, [level.id]: price } })}
                placeholder={isBulk ? '–' : t('ikutiBase')}
              />
            </FormField>
          )),
        ];
      })}
    </>
  );
}
