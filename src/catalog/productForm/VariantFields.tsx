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
  /** What an empty field says, in place of where its price comes from. */
  placeholder?: string;
}

/** What a variant may have of its own beside its price; what stays empty follows the product. */
export function VariantFields({ entry, onChange, offer, placeholder }: VariantFieldsProps) {
  const t = useT(TEXTS);
  return (
    <>
      <FormField label={t('modal')}>
        <CurrencyInput
          value={entry.costPrice}
          onChange={(costPrice) => onChange({ costPrice })}
          placeholder={placeholder ?? t('ikutiProduk')}
        />
      </FormField>
      {offer.hasServicePrices &&
        SERVICE_PRICES.map((field) => (
          <FormField key={field} label={t(field)}>
            <CurrencyInput
              value={entry[field]}
              onChange={(price) => onChange({ [field]: price })}
              placeholder={placeholder ?? t('ikutiUtama')}
            />
          </FormField>
        ))}
      {offer.levels.map(({ id, name }) => (
        <FormField key={id} label={name}>
          <CurrencyInput
            value={entry.levelPrices[id] ?? 0}
            onChange={(price) => onChange({ levelPrices: { ...entry.levelPrices, [id]: price } })}
            placeholder={placeholder ?? t('ikutiLevel')}
          />
        </FormField>
      ))}
      {offer.tiers.map(({ id, minQty }) => {
        const tier = entry.tiers[id] ?? { price: 0, levelPrices: {} };
        const change = (changed: Partial<typeof tier>) =>
          onChange({ tiers: { ...entry.tiers, [id]: { ...tier, ...changed } } });
        const head = t('unit', { n: minQty ? formatNumber(minQty) : '?' });
        return [
          <FormField key={id} label={head}>
            <CurrencyInput
              value={tier.price}
              onChange={(price) => change({ price })}
              placeholder={placeholder ?? t('ikutiUtama')}
            />
          </FormField>,
          ...offer.levels.map((level) => (
            <FormField key={`${id} ${level.id}`} label={`${head} · ${level.name}`}>
              <CurrencyInput
                value={tier.levelPrices[level.id] ?? 0}
                onChange={(price) => change({ levelPrices: { ...tier.levelPrices, [level.id]: price } })}
                placeholder={placeholder ?? t('ikutiBase')}
              />
            </FormField>
          )),
        ];
      })}
    </>
  );
}
