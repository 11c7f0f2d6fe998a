import { SERVICE_PRICES, type ServicePrices, type TierFormRow } from '#catalog/productForm/priceEntries.ts';
import type { Product, ProductVariant } from '#catalog/products.ts';
import type { VariantType, VariantValue } from '#catalog/variantTypes.ts';

interface ChosenVariantType {
  typeId: string;
  valueIds: string[];
}

/** The values of one combination. An amount of 0 is an empty field: the product's own applies. */
export interface VariantFormValues extends ServicePrices {
  sku: string;
  price: number;
  costPrice: number;
  /** Of a new one only. */
  stock: number | null;
  /** In grams. */
  weight: number;
  levelPrices: Record<string, number>;
  /** By the id of the tier. */
  tiers: Record<string, { price: number; levelPrices: Record<string, number> }>;
}

export interface VariantEntries {
  hasVariants: boolean;
  chosenTypes: ChosenVariantType[];
  /** By the key of their combination. One that comes back finds its values again. */
  variants: Record<string, VariantFormValues>;
  /** The combination whose price is the product's; the first one when it isn't there. */
  mainKey: string;
  /** What is being typed for several combinations at once. */
  bulk?: { keys: string[]; values: VariantFormValues };
}

export interface Combination {
  key: string;
  values: VariantValue[];
}

export const NEW_VARIANT: VariantFormValues = {
  sku: '',
  price: 0,
  costPrice: 0,
  stock: null,
  priceDineIn: 0,
  priceTakeaway: 0,
  priceDelivery: 0,
  weight: 0,
  levelPrices: {},
  tiers: {},
};

/** The same for a combination in whatever order its types were chosen. */
export const combinationKey = (values: readonly { id: string }[]) =>
  values
    .map(({ id }) => id)
    .toSorted()
    .join('|');

/**
 * Every combination of the ticked values; the first type's value changes slowest. Where the store has deleted a
 * type, a stored variant stays for what is left of its combination, which would else be made a second time.
 */
export function combinationsOf(
  { hasVariants, chosenTypes }: Pick<VariantEntries, 'hasVariants' | 'chosenTypes'>,
  types: readonly VariantType[],
  stored: readonly ProductVariant[] = [],
): Combination[] {
  if (!hasVariants) return [];
  const groups = chosenTypes
    .map(({ typeId, valueIds }) =>
      (types.find(({ id }) => id === typeId)?.values ?? []).filter(({ id }) => valueIds.includes(id)),
    )
    .filter((values) => values.length > 0);
  if (groups.length === 0) return [];
  const rows = groups.reduce<VariantValue[][]>(
    (before, values) => before.flatMap((row) => values.map((value) => [...row, value])),
    [[]],
  );
  const staying = stayingVariants(types, stored);
  const has = ({ variantValues }: ProductVariant, wanted: string) =>
    variantValues.some(({ id }) => id === wanted);
  return rows
    .filter((values) => !staying.some((variant) => values.every(({ id }) => has(variant, id))))
    .map((values) => ({ key: combinationKey(values), values }));
}

/** Variants without any value are leftovers that nothing can use. */
export const isBroken = ({ variantValues }: ProductVariant) => !variantValues?.length;

/** Whether each value can still be chosen. */
function isKnown({ variantValues }: ProductVariant, types: readonly VariantType[]): boolean {
  return variantValues.every(({ id }) => types.some(({ values }) => values.some((value) => value.id === id)));
}

/** Stored variants with an option that the store has deleted since: they can only be kept as they are. */
export const stayingVariants = (types: readonly VariantType[], stored: readonly ProductVariant[] = []) =>
  stored.filter((variant) => !isBroken(variant) && !isKnown(variant, types));

export const mainCombination = (
  { mainKey }: Pick<VariantEntries, 'mainKey'>,
  combinations: readonly Combination[] = [],
) => combinations.find(({ key }) => key === mainKey) ?? combinations[0];

/** The one whose price and cost are the product's, as long as it has any. */
export function mainVariant(
  entries: VariantEntries,
  combinations?: readonly Combination[],
): VariantFormValues | undefined {
  const main = mainCombination(entries, combinations);
  return main && entries.variants[main.key];
}

/** The stored variants that a save would delete. One whose options are gone was not taken away by the user. */
export function removedVariants(
  entries: Pick<VariantEntries, 'hasVariants' | 'chosenTypes'>,
  types: readonly VariantType[],
  stored: readonly ProductVariant[] = [],
): ProductVariant[] {
  const kept = new Set(combinationsOf(entries, types, stored).map(({ key }) => key));
  return stored.filter(
    (variant) =>
      !isBroken(variant) &&
      !kept.has(combinationKey(variant.variantValues)) &&
      (!entries.hasVariants || isKnown(variant, types)),
  );
}

function entryOf(variant: ProductVariant, tiers: TierFormRow[]): VariantFormValues {
  return {
    sku: variant.sku ?? '',
    price: variant.price ?? 0,
    costPrice: variant.costPrice ?? 0,
    stock: variant.stock,
    priceDineIn: variant.priceDineIn ?? 0,
    priceTakeaway: variant.priceTakeaway ?? 0,
    priceDelivery: variant.priceDelivery ?? 0,
    weight: variant.weight ?? 0,
    levelPrices: Object.fromEntries(
      (variant.levelPrices ?? []).map(({ customerLevelId, price }) => [customerLevelId, Number(price)]),
    ),
    tiers: Object.fromEntries(
      (variant.wholesaleTiers ?? []).flatMap(({ minQty, price, levelPrices }) => {
        const row = tiers.find((tier) => tier.minQty === Number(minQty));
        return row ? [[row.id, { price: Number(price), levelPrices: levelPrices ?? {} }]] : [];
      }),
    ),
  };
}

/** What a stored product's variants fill in, with the levels, quantities and services that they have prices for. */
export function variantEntriesOf(
  product?: Product,
): VariantEntries & { levelIds: string[]; tiers: TierFormRow[]; hasServicePrices: boolean } {
  const usable = product?.hasVariants ? (product.variants ?? []).filter((one) => !isBroken(one)) : [];
  const allTiers = usable.flatMap(({ wholesaleTiers }) => wholesaleTiers ?? []);
  const quantities = [...new Set(allTiers.map(({ minQty }) => Number(minQty)))].filter((qty) => qty > 0);
  const tiers = quantities
    .toSorted((a, b) => a - b)
    .map((minQty) => ({ id: `tier-${minQty}`, minQty, price: 0, levelPrices: {} }));

  const chosen = new Map<string, Set<string>>();
  for (const { id, variantTypeId } of usable.flatMap(({ variantValues }) => variantValues))
    chosen.set(variantTypeId, (chosen.get(variantTypeId) ?? new Set()).add(id));

  const main = usable.find(({ price }) => price === product?.price);
  return {
    hasVariants: usable.length > 0,
    chosenTypes: [...chosen].map(([typeId, ids]) => ({ typeId, valueIds: [...ids] })),
    variants: Object.fromEntries(
      usable.map((variant) => [combinationKey(variant.variantValues), entryOf(variant, tiers)]),
    ),
    mainKey: main ? combinationKey(main.variantValues) : '',
    levelIds: [
      ...new Set([
        ...usable.flatMap(({ levelPrices }) => (levelPrices ?? []).map((one) => one.customerLevelId)),
        ...allTiers.flatMap(({ levelPrices }) => Object.keys(levelPrices ?? {})),
      ]),
    ],
    tiers,
    hasServicePrices: usable.some((variant) => SERVICE_PRICES.some((field) => Boolean(variant[field]))),
  };
}

const filled = (prices: Record<string, number>) =>
  Object.fromEntries(Object.entries(prices).filter(([, price]) => price > 0));

/** A variant with what was typed for several at once; empty fields leave it as it is. */
export function withBulk(entry: VariantFormValues, bulk: VariantFormValues): VariantFormValues {
  const changed: VariantFormValues = {
    ...entry,
    stock: bulk.stock ?? entry.stock,
    levelPrices: { ...entry.levelPrices, ...filled(bulk.levelPrices) },
    tiers: { ...entry.tiers },
  };
  for (const field of ['price', 'costPrice', ...SERVICE_PRICES] as const)
    changed[field] = bulk[field] || entry[field];
  for (const [id, { price, levelPrices }] of Object.entries(bulk.tiers)) {
    const before = entry.tiers[id];
    changed.tiers[id] = {
      price: price || before?.price || 0,
      levelPrices: { ...before?.levelPrices, ...filled(levelPrices) },
    };
  }
  return changed;
}

/** The form once its ticked variants have what was typed for them. */
export function bulkApplied<Form extends VariantEntries>(form: Form): Form {
  const { bulk, variants } = form;
  if (!bulk) return form;
  const changed = bulk.keys.map((key) => [key, withBulk(variants[key] ?? NEW_VARIANT, bulk.values)]);
  return { ...form, variants: { ...variants, ...Object.fromEntries(changed) }, bulk: undefined };
}
