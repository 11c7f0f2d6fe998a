import { formatNumber } from '#core/format.ts';
import { roundRupiah, toNumber } from '#core/money.ts';

export type OrderType = 'dine_in' | 'take_away' | 'delivery';

export interface WholesalePrice {
  minQty: number;
  price: number;
  /** Prices of this tier for members, by level id. */
  levelPrices?: Record<string, number>;
}

/** Everything that decides the unit price of one product or variant. Cart lines keep it as JSON. */
export interface ProductPricing {
  base: number;
  priceDineIn: number | null;
  priceTakeaway: number | null;
  priceDelivery: number | null;
  levelPrices: Record<string, number>;
  wholesale: WholesalePrice[];
  discountType: 'pct' | 'rp' | null;
  discountValue: number | null;
}

export interface PriceContext {
  orderType: OrderType | null;
  levelId: string | null;
  qty: number;
}

export interface DiscountedPrice {
  price: number;
  label: string | null;
}

type ProductDiscount = Pick<ProductPricing, 'discountType' | 'discountValue'>;

const ORDER_TYPE_PRICE = {
  dine_in: 'priceDineIn',
  take_away: 'priceTakeaway',
  delivery: 'priceDelivery',
} as const;

/** The tier with the largest minimum that the quantity reaches; of equal ones the first listed. */
function wholesaleTier(tiers: readonly WholesalePrice[], qty: number): WholesalePrice | undefined {
  let best: WholesalePrice | undefined;
  for (const tier of tiers) if (qty >= tier.minQty && (!best || tier.minQty > best.minQty)) best = tier;
  return best;
}

/** The price before the product's own discount, not rounded. Each rule replaces the ones before it. */
export function resolveBasePrice(pricing: ProductPricing, { orderType, levelId, qty }: PriceContext): number {
  let price = toNumber(pricing.base);
  const replaceBy = (candidate: number | null | undefined) => {
    if (candidate && candidate > 0) price = candidate;
  };

  if (orderType) replaceBy(pricing[ORDER_TYPE_PRICE[orderType]]);
  if (levelId) replaceBy(pricing.levelPrices[levelId]);
  const tier = wholesaleTier(pricing.wholesale, qty);
  if (tier) replaceBy((levelId && tier.levelPrices?.[levelId]) || tier.price);
  return price;
}

function discounted(price: number, { discountType, discountValue }: ProductDiscount): number {
  const value = Math.max(0, toNumber(discountValue));
  const off = discountType === 'pct' ? (price * value) / 100 : discountType === 'rp' ? value : 0;
  return Math.max(0, roundRupiah(price - off));
}

/** Takes the product's own discount off and says so in words. */
export function applyProductDiscount(price: number, discount: ProductDiscount): DiscountedPrice {
  const value = toNumber(discount.discountValue);
  let label: string | null = null;
  if (value > 0 && discount.discountType === 'pct') label = `Diskon ${value}%`;
  if (value > 0 && discount.discountType === 'rp') label = `Diskon Rp${formatNumber(value)}`;
  return { price: discounted(price, discount), label };
}

/** What one unit costs on a line: whole rupiah, never negative. */
export function resolveUnitPrice(pricing: ProductPricing, context: PriceContext): number {
  return discounted(resolveBasePrice(pricing, context), pricing);
}
