import { SERVICE_PRICES } from '#catalog/productForm/priceEntries.ts';
import { areSame, plainLevelPrices, plainTiers, sellable } from '#catalog/productForm/priceLists.ts';
import type { ProductEntries } from '#catalog/productForm/productEntries.ts';
import {
  type Combination,
  combinationKey,
  isBroken,
  NEW_VARIANT,
  removedVariants,
  type VariantFormValues,
} from '#catalog/productForm/variantEntries.ts';
import type {
  CustomerLevelPrice,
  Product,
  ProductVariant,
  VariantInput,
  WholesaleTier,
} from '#catalog/products.ts';
import type { VariantType } from '#catalog/variantTypes.ts';

interface PriceLists {
  levelPrices?: CustomerLevelPrice[];
  tiers?: WholesaleTier[];
}

/** A variant's requests: it itself, then the lists of its prices that have to change. */
export interface VariantStep extends PriceLists {
  do: 'variant';
  /** Of a stored one. */
  id?: string;
  /** Undefined when only its lists change. */
  body?: VariantInput;
}

/** Brings the product's variants to what the form holds. */
export function variantSteps(
  entries: ProductEntries,
  combinations: Combination[],
  types: readonly VariantType[],
  stored: Product | undefined,
): (VariantStep | { do: 'removeVariant'; id: string })[] {
  const existing = new Map(
    (stored?.variants ?? [])
      .filter((variant) => !isBroken(variant))
      .map((variant) => [combinationKey(variant.variantValues), variant]),
  );
  return [
    ...combinations.flatMap((one) => variantStep(entries, one, existing.get(one.key)) ?? []),
    ...removedVariants(entries, types, stored?.variants).map(
      ({ id }) => ({ do: 'removeVariant', id }) as const,
    ),
  ];
}

const AMOUNTS = ['price', 'costPrice', ...SERVICE_PRICES] as const;
const NO_SERVICE_PRICES = { priceDineIn: 0, priceTakeaway: 0, priceDelivery: 0 };

function variantStep(
  entries: ProductEntries,
  combination: Combination,
  stored: ProductVariant | undefined,
): VariantStep | undefined {
  const typed = entries.variants[combination.key] ?? NEW_VARIANT;
  const entry = entries.hasServicePrices ? typed : { ...typed, ...NO_SERVICE_PRICES };
  const lists = changedLists(entries, entry, stored);
  if (!stored) return { do: 'variant', body: newVariant(entry, combination), ...lists };
  const body = changedFields(entry, combination, stored);
  const hasChanges = Object.keys(body).length > 0;
  if (!hasChanges && Object.keys(lists).length === 0) return undefined;
  return { do: 'variant', id: stored.id, ...(hasChanges && { body }), ...lists };
}

function changedLists(entries: ProductEntries, entry: VariantFormValues, stored?: ProductVariant) {
  const levelPrices = entries.levelPrices.flatMap(({ levelId }) => {
    const price = entry.levelPrices[levelId];
    return price ? [{ customerLevelId: levelId, price }] : [];
  });
  const tiers = entries.tiers.map(({ id, minQty }) => ({
    minQty,
    price: entry.tiers[id]?.price ?? 0,
    levelPrices: entry.tiers[id]?.levelPrices ?? {},
  }));
  const now = {
    levelPrices: entries.hasLevelPrices ? levelPrices : [],
    tiers: entries.hasTiers ? sellable(tiers) : [],
  };
  const lists: PriceLists = {};
  if (!areSame(now.levelPrices, plainLevelPrices(stored?.levelPrices))) lists.levelPrices = now.levelPrices;
  if (!areSame(now.tiers, plainTiers(stored?.wholesaleTiers))) lists.tiers = now.tiers;
  return lists;
}

/** The code that was typed for a variant, or one made of its values. */
const codeOf = ({ sku }: VariantFormValues, { values }: Combination) =>
  sku.trim() || values.map(({ value }) => value).join('-');

function newVariant(entry: VariantFormValues, combination: Combination): VariantInput {
  const body: VariantInput = {
    sku: codeOf(entry, combination),
    price: entry.price,
    stock: entry.stock ?? 0,
    variantValueIds: combination.values.map(({ id }) => id),
  };
  for (const field of AMOUNTS) if (entry[field]) body[field] = entry[field];
  if (entry.weight) body.weight = entry.weight;
  return body;
}

function changedFields(entry: VariantFormValues, combination: Combination, stored: ProductVariant) {
  const body: VariantInput = {};
  const code = codeOf(entry, combination);
  // A stored variant without a code gets one only when one is typed.
  if (code !== stored.sku && (entry.sku.trim() || stored.sku)) body.sku = code;
  // 0 takes a price away: the product's own applies again.
  for (const field of AMOUNTS) if (entry[field] !== (stored[field] ?? 0)) body[field] = entry[field];
  if (entry.weight !== (stored.weight ?? 0)) body.weight = entry.weight || null;
  return body;
}
