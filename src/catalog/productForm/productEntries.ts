import {
  type LevelPrice,
  SERVICE_PRICES,
  type ServicePrices,
  type TierFormRow,
} from '#catalog/productForm/priceEntries.ts';
import type { Combination, VariantEntries } from '#catalog/productForm/variantEntries.ts';
import { variantEntriesOf } from '#catalog/productForm/variantEntries.ts';
import type { Product } from '#catalog/products.ts';

/** What the product form holds. An amount of 0 is an empty field. */
export interface ProductEntries extends ServicePrices, VariantEntries {
  /** Of a new product that a save has stored before it broke off. */
  savedId?: string;
  name: string;
  sku: string;
  barcode: string;
  price: number;
  costPrice: number;
  /** A category of either level. */
  categoryId: string;
  /** Undefined for a stored product: its stock is changed where stock is kept. */
  stock?: number | null;
  minStock: number | null;
  maxStock: number | null;
  /** Undefined while the owner of a new product hasn't said so: `mayGoBelowZero` does. */
  allowNegativeStock?: boolean;
  isActive: boolean;
  isPos: boolean;
  isOnline: boolean;
  isMarketplace: boolean;
  description: string;
  youtubeUrl: string;
  hasServicePrices: boolean;
  hasDiscount: boolean;
  discountType: 'pct' | 'rp';
  discountValue: number | null;
  weight: number | null;
  loyaltyPoints: number | null;
  isPreorder: boolean;
  preorderDays: number | null;
  courierVehicle: '' | 'motor' | 'mobil';
  onlineCategoryId: string;
  marketplaceCategoryId: string;
  triggersNewPhoneVoucher: boolean;
  hasLevelPrices: boolean;
  levelPrices: LevelPrice[];
  hasTiers: boolean;
  tiers: TierFormRow[];
}

const USUAL_WEIGHT = 500;
const USUAL_PREORDER_DAYS = 7;

/** The form for a new product, or as a stored one fills it. */
export function productEntriesOf(product?: Product): ProductEntries {
  const variants = variantEntriesOf(product);
  const levelPrices = (product?.customerLevelPrices ?? []).map(({ customerLevelId, price }) => ({
    levelId: customerLevelId,
    price: Number(price),
  }));
  const missing = variants.levelIds.filter((id) => !levelPrices.some(({ levelId }) => levelId === id));
  const tiers = (product?.wholesaleTiers ?? []).map((tier, at) => ({
    id: tier.id ?? `tier-${at}`,
    minQty: Number(tier.minQty),
    price: Number(tier.price),
    levelPrices: tier.levelPrices ?? {},
  }));
  // The product's own tiers hold for each variant that has none.
  const usedTiers = [
    ...variants.tiers.map((row) => ({
      ...row,
      ...tiers.find(({ minQty }) => minQty === row.minQty),
      id: row.id,
    })),
    ...tiers.filter(({ minQty }) => !variants.tiers.some((row) => row.minQty === minQty)),
  ];
  return {
    name: product?.name ?? '',
    sku: product?.sku ?? '',
    barcode: product?.barcode ?? '',
    price: product?.price ?? 0,
    costPrice: product?.costPrice ?? 0,
    categoryId: product?.categoryId ?? '',
    stock: product ? undefined : 0,
    minStock: product?.minStock ?? null,
    maxStock: product?.maxStock || null,
    allowNegativeStock: product ? (product.allowNegativeStock ?? false) : undefined,
    isActive: product ? product.status === 'active' : true,
    isPos: product?.isPos ?? true,
    isOnline: product?.isOnline ?? false,
    isMarketplace: product?.isMarketplace ?? false,
    description: product?.description ?? '',
    youtubeUrl: product?.youtubeUrl ?? '',
    hasServicePrices: variants.hasServicePrices || SERVICE_PRICES.some((field) => Boolean(product?.[field])),
    priceDineIn: product?.priceDineIn ?? 0,
    priceTakeaway: product?.priceTakeaway ?? 0,
    priceDelivery: product?.priceDelivery ?? 0,
    hasDiscount: Boolean(product?.discountType),
    discountType: product?.discountType === 'rp' ? 'rp' : 'pct',
    discountValue: product?.discountValue ?? null,
    weight: product ? product.weight || null : USUAL_WEIGHT,
    loyaltyPoints: product?.loyaltyPoints ?? null,
    isPreorder: product?.isPreorder ?? false,
    preorderDays: product?.preorderDays ?? USUAL_PREORDER_DAYS,
    courierVehicle: product?.courierVehicle ?? '',
    onlineCategoryId: product?.onlineCategoryId ?? '',
    marketplaceCategoryId: product?.marketplaceCategoryId ?? '',
    triggersNewPhoneVoucher: product?.triggersNewPhoneVoucher ?? false,
    hasLevelPrices: levelPrices.length + missing.length > 0,
    levelPrices: [...levelPrices, ...missing.map((levelId) => ({ levelId }))],
    hasTiers: usedTiers.length > 0,
    tiers: usedTiers,
    hasVariants: variants.hasVariants,
    chosenTypes: variants.chosenTypes,
    variants: variants.variants,
    mainKey: variants.mainKey,
  };
}

/** The cashier offers a new product also when no stock was typed for it. */
export function mayGoBelowZero(
  { allowNegativeStock, hasVariants, stock, variants }: ProductEntries,
  combinations: readonly Combination[] = [],
): boolean {
  const stocks = hasVariants ? combinations.map(({ key }) => variants[key]?.stock) : [stock];
  return allowNegativeStock ?? stocks.some((one) => !one);
}
