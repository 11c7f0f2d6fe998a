import { type VariantStep, variantSteps } from '#catalog/productForm/planVariants.ts';
import { SERVICE_PRICES } from '#catalog/productForm/priceEntries.ts';
import { areSame, plainLevelPrices, plainTiers, sellable } from '#catalog/productForm/priceLists.ts';
import {
  mayGoBelowZero,
  type ProductEntries,
  productEntriesOf,
} from '#catalog/productForm/productEntries.ts';
import {
  type Combination,
  combinationKey,
  combinationsOf,
  mainVariant,
} from '#catalog/productForm/variantEntries.ts';
import type {
  CustomerLevelPrice,
  Product,
  ProductInput,
  ProductVariant,
  WholesaleTier,
} from '#catalog/products.ts';
import type { VariantType } from '#catalog/variantTypes.ts';

interface ProductStep {
  do: 'create' | 'update';
  body: ProductInput;
}

/** What follows the product's own request. */
export type SaveStep =
  | { do: 'levelPrices'; prices: CustomerLevelPrice[] }
  | { do: 'tiers'; tiers: WholesaleTier[] }
  | { do: 'photo'; file: File }
  | VariantStep
  | { do: 'removeVariant'; id: string };

interface SavePlan {
  entries: ProductEntries;
  /** Undefined when they could not be read: then the variants stay as they are. */
  types: readonly VariantType[] | undefined;
  /** The product as the backend has it; none for a new one. */
  stored?: Product;
  /** As the form was opened with it: then only what differs is sent, and what others changed meanwhile stays. */
  opened?: Product;
  /** What a save that broke off has sent already, as `namesOf` tells: it may have to be taken back. */
  sent?: ReadonlySet<string>;
  photos?: File[];
  /** Adds the product, though `stored` may hold it already, after a save that broke off. */
  isNew?: boolean;
  sellsOnMarketplace?: boolean;
}

/** The requests that bring a product to what the form holds, in their order; the product itself comes first. */
export function planSave({
  entries,
  types,
  stored,
  opened,
  sent,
  photos = [],
  isNew = !stored,
  sellsOnMarketplace = false,
}: SavePlan): [ProductStep, ...SaveStep[]] {
  const combinations = types && combinationsOf(entries, types, stored?.variants);
  const body = productBody(entries, combinations, stored, sellsOnMarketplace);
  // The backend has given it a code.
  if (isNew && body.sku === null) delete body.sku;
  if (opened) {
    const bodyFor = (form: ProductEntries) =>
      productBody(form, types && combinationsOf(form, types, opened.variants), opened, sellsOnMarketplace);
    const changed = changedFields(bodyFor(entries), bodyFor(productEntriesOf(opened)));
    for (const field of Object.keys(body) as (keyof ProductInput)[])
      if (!changed.includes(field) && !sent?.has(field)) delete body[field];
  }
  const base = stored && opened && sent ? afterAttempts(stored, opened, sent, combinations) : stored;
  const steps = productPrices(entries, base);
  // A save that broke off has sent some of them already.
  for (const file of photos.slice(stored?.images?.length ?? 0)) steps.push({ do: 'photo', file });
  if (types && combinations) steps.push(...variantSteps(entries, combinations, types, base));
  return [{ do: stored ? 'update' : 'create', body }, ...steps];
}

/** What a save sends: the product's fields, the ids of its stored variants, and "levelPrices" or "tiers". */
export const namesOf = ([{ body }, ...others]: [ProductStep, ...SaveStep[]]): string[] => [
  ...Object.keys(body),
  ...others.map((step) => ('id' in step && step.id) || step.do),
];

/**
 * The product as another attempt goes on from it. What none has sent yet counts as the form was opened with it, so
 * that nothing of a colleague's is undone, and no variant goes that a colleague has added.
 */
function afterAttempts(
  now: Product,
  opened: Product,
  sent: ReadonlySet<string>,
  wanted: readonly Combination[] = [],
): Product {
  const known = opened.variants ?? [];
  const isOwn = ({ id, variantValues }: ProductVariant) =>
    known.some((one) => one.id === id)
      ? sent.has(id)
      : wanted.some(({ key }) => key === combinationKey(variantValues ?? []));
  return {
    ...now,
    customerLevelPrices: (sent.has('levelPrices') ? now : opened).customerLevelPrices,
    wholesaleTiers: (sent.has('tiers') ? now : opened).wholesaleTiers,
    variants: [...(now.variants ?? []).filter(isOwn), ...known.filter(({ id }) => !sent.has(id))],
  };
}

const isEmpty = (value: unknown) => value === undefined || value === null || value === '' || value === 0;

/** Left out on a new product; on a stored one null empties a field that was filled. */
function emptied<Value>(value: Value, before: unknown): Value | null | undefined {
  if (!isEmpty(value)) return value;
  return isEmpty(before) ? undefined : null;
}

/** Sent only when it was chosen here: the stored one may have been deleted since. */
const chosen = (id: string, before: string | null | undefined) => (id && id !== before ? id : undefined);

function productBody(
  entries: ProductEntries,
  combinations: Combination[] | undefined,
  stored: Product | undefined,
  sellsOnMarketplace: boolean,
): ProductInput {
  const { hasVariants } = entries;
  const main = mainVariant(entries, combinations);
  const hasDiscount = !hasVariants && entries.hasDiscount && (entries.discountValue ?? 0) > 0;
  const services = Object.fromEntries(
    SERVICE_PRICES.map((field) => {
      const price = !hasVariants && entries.hasServicePrices && entries[field] > 0 ? entries[field] : 0;
      return [field, price || (stored ? null : undefined)];
    }),
  );
  const stock = hasVariants || entries.stock === null ? undefined : entries.stock;
  const body: ProductInput = {
    name: entries.name.trim(),
    sku: emptied(entries.sku.trim(), stored?.sku),
    barcode: emptied(entries.barcode.trim(), stored?.barcode),
    price: main?.price || entries.price,
    costPrice: emptied(main?.costPrice || entries.costPrice, stored?.costPrice),
    categoryId: chosen(entries.categoryId, stored?.categoryId),
    stock: stored && stock === stored.stock ? undefined : stock,
    minStock: entries.minStock ?? (stored?.minStock ? 0 : undefined),
    maxStock: emptied(entries.maxStock, stored?.maxStock),
    allowNegativeStock: mayGoBelowZero(entries, combinations),
    hasVariants: combinations && hasVariants,
    status: entries.isActive ? 'active' : 'inactive',
    isPos: entries.isPos,
    isOnline: entries.isOnline,
    isMarketplace: sellsOnMarketplace ? entries.isMarketplace : undefined,
    description: emptied(entries.description.trim(), stored?.description),
    youtubeUrl: entries.youtubeUrl.trim(),
    ...services,
    discountType: hasDiscount ? entries.discountType : null,
    discountValue: hasDiscount ? entries.discountValue : null,
    weight: emptied(entries.weight, stored?.weight),
    weightUnit: entries.weight ? (stored?.weightUnit ?? 'gram') : undefined,
    loyaltyPoints: entries.loyaltyPoints ?? (stored ? null : undefined),
    isPreorder: entries.isPreorder,
    preorderDays: entries.isPreorder ? (entries.preorderDays ?? undefined) : undefined,
    courierVehicle: entries.courierVehicle || null,
    onlineCategoryId: chosen(entries.onlineCategoryId, stored?.onlineCategoryId),
    marketplaceCategoryId: sellsOnMarketplace
      ? chosen(entries.marketplaceCategoryId, stored?.marketplaceCategoryId)
      : undefined,
    triggersNewPhoneVoucher: entries.triggersNewPhoneVoucher,
  };
  return withoutGaps(body);
}

/** Fields that say something only together. */
const TOGETHER: (keyof ProductInput)[][] = [
  ['discountType', 'discountValue'],
  ['weight', 'weightUnit'],
  ['isPreorder', 'preorderDays'],
];

function changedFields(body: ProductInput, before: ProductInput): (keyof ProductInput)[] {
  return (Object.keys(body) as (keyof ProductInput)[]).filter((field) => {
    // A video that couldn't be fetched is tried again with each save.
    if (field === 'youtubeUrl') return true;
    const fields = TOGETHER.find((group) => group.includes(field)) ?? [field];
    return fields.some((one) => body[one] !== before[one]);
  });
}

function withoutGaps<Body extends object>(body: Body): Body {
  return Object.fromEntries(Object.entries(body).filter(([, value]) => value !== undefined)) as Body;
}

/**
 * Removed lists are sent empty, and unchanged ones not at all. A product with variants gets no prices of its
 * own, but those that it has hold for each variant without any, until they are taken away.
 */
function productPrices(entries: ProductEntries, stored?: Product): SaveStep[] {
  const storedPrices = plainLevelPrices(stored?.customerLevelPrices);
  const storedTiers = plainTiers(stored?.wholesaleTiers);
  const offered = entries.hasVariants
    ? {
        prices: storedPrices.filter((own) =>
          entries.levelPrices.some(({ levelId }) => levelId === own.customerLevelId),
        ),
        tiers: storedTiers.filter((own) => entries.tiers.some(({ minQty }) => minQty === own.minQty)),
      }
    : { prices: typedLevelPrices(entries), tiers: sellable(entries.tiers) };
  const prices = entries.hasLevelPrices ? offered.prices : [];
  const tiers = entries.hasTiers ? offered.tiers : [];
  const steps: SaveStep[] = [];
  if (!areSame(prices, storedPrices)) steps.push({ do: 'levelPrices', prices });
  if (!areSame(tiers, storedTiers)) steps.push({ do: 'tiers', tiers });
  return steps;
}

const typedLevelPrices = ({ levelPrices, price: usual }: ProductEntries): CustomerLevelPrice[] =>
  levelPrices.map(({ levelId, price }) => ({ customerLevelId: levelId, price: price ?? usual }));
