import { roundRupiah, toNumber, toNumberOrNull } from '#core/money.ts';
import type { ProductPricing, WholesalePrice } from '#pricing/unitPrice.ts';

type NumberText = number | string | null;

export interface CustomerLevelPrice {
  customerLevelId: string;
  price: NumberText;
}

export interface WholesaleTier {
  minQty: NumberText;
  price: NumberText;
  levelPrices?: Record<string, NumberText> | CustomerLevelPrice[] | null;
}

/** The prices that a product and its variants have in common. */
interface PricedRecord {
  price?: NumberText;
  costPrice?: NumberText;
  priceDineIn?: NumberText;
  priceTakeaway?: NumberText;
  priceDelivery?: NumberText;
  wholesaleTiers?: WholesaleTier[] | null;
}

export interface PricedProduct extends PricedRecord {
  customerLevelPrices?: CustomerLevelPrice[] | null;
  discountType?: string | null;
  discountValue?: NumberText;
}

export interface PricedVariant extends PricedRecord {
  levelPrices?: CustomerLevelPrice[] | null;
}

/** A customer level whose member prices follow from each product's margin. */
export interface LevelConfig {
  id: string;
  marginDiscountPct: number | null;
  flatMarkup: number;
}

export function normalizeLevelPrices(list: unknown): Record<string, number> {
  const prices: Record<string, number> = {};
  if (!Array.isArray(list)) return prices;
  for (const entry of list as Partial<CustomerLevelPrice>[]) {
    const price = toNumberOrNull(entry?.price);
    if (typeof entry?.customerLevelId === 'string' && entry.customerLevelId && price !== null)
      prices[entry.customerLevelId] = price;
  }
  return prices;
}

function tierLevelPrices(levelPrices: unknown): Record<string, number> {
  if (!levelPrices || typeof levelPrices !== 'object' || Array.isArray(levelPrices))
    return normalizeLevelPrices(levelPrices);
  const prices: Record<string, number> = {};
  for (const [levelId, value] of Object.entries(levelPrices)) {
    const price = toNumberOrNull(value);
    if (price !== null) prices[levelId] = price;
  }
  return prices;
}

export function normalizeWholesale(list: unknown): WholesalePrice[] {
  if (!Array.isArray(list)) return [];
  const tiers: WholesalePrice[] = [];
  for (const tier of list as Partial<WholesaleTier>[]) {
    const minQty = toNumberOrNull(tier?.minQty);
    const price = toNumberOrNull(tier?.price);
    if (minQty === null || price === null) continue;
    const levelPrices = tierLevelPrices(tier.levelPrices);
    tiers.push(Object.keys(levelPrices).length > 0 ? { minQty, price, levelPrices } : { minQty, price });
  }
  return tiers;
}

/** Adds the member prices that follow from the margin; a price set by hand always stays, even 0. */
export function applyAutomaticLevelPricing(
  levelPrices: Record<string, number>,
  base: number,
  cost: number,
  levels?: readonly LevelConfig[],
): Record<string, number> {
  if (!levels?.length) return levelPrices;
  const prices = { ...levelPrices };
  for (const { id, marginDiscountPct, flatMarkup } of levels) {
    if (marginDiscountPct === null || marginDiscountPct === undefined || prices[id] !== undefined) continue;
    const price = base - ((base - cost) * marginDiscountPct) / 100 + toNumber(flatMarkup);
    prices[id] = Math.max(0, roundRupiah(price));
  }
  return prices;
}

function orderTypePrices(record: PricedRecord) {
  return {
    priceDineIn: toNumberOrNull(record.priceDineIn),
    priceTakeaway: toNumberOrNull(record.priceTakeaway),
    priceDelivery: toNumberOrNull(record.priceDelivery),
  };
}

function productDiscount({ discountType, discountValue }: PricedProduct) {
  return {
    discountType: discountType === 'pct' || discountType === 'rp' ? discountType : null,
    discountValue: toNumberOrNull(discountValue),
  } as const;
}

export function buildProductPricing(product: PricedProduct, levels?: readonly LevelConfig[]): ProductPricing {
  const base = toNumber(product.price);
  const levelPrices = normalizeLevelPrices(product.customerLevelPrices);
  return {
    base,
    ...orderTypePrices(product),
    levelPrices: applyAutomaticLevelPricing(levelPrices, base, toNumber(product.costPrice), levels),
    wholesale: normalizeWholesale(product.wholesaleTiers),
    ...productDiscount(product),
  };
}

/** A variant takes from its product what it lacks itself, but never the order-type prices. */
export function buildVariantPricing(
  product: PricedProduct,
  variant: PricedVariant,
  levels?: readonly LevelConfig[],
): ProductPricing {
  const ownOr = (own: unknown, fallback: unknown) => (toNumber(own) > 0 ? toNumber(own) : toNumber(fallback));
  const base = ownOr(variant.price, product.price);
  const cost = ownOr(variant.costPrice, product.costPrice);
  const ownLevelPrices = normalizeLevelPrices(variant.levelPrices);
  const levelPrices =
    Object.keys(ownLevelPrices).length > 0
      ? ownLevelPrices
      : normalizeLevelPrices(product.customerLevelPrices);
  const ownTiers = normalizeWholesale(variant.wholesaleTiers);
  return {
    base,
    ...orderTypePrices(variant),
    levelPrices: applyAutomaticLevelPricing(levelPrices, base, cost, levels),
    wholesale: ownTiers.length > 0 ? ownTiers : normalizeWholesale(product.wholesaleTiers),
    ...productDiscount(product),
  };
}
