import { initialsOf, PRODUCT_COLOR } from '#catalog/productLook.ts';
import { toNumber } from '#core/money.ts';
import type { CartItem, PosCartState } from '#pos/cart/cart.ts';
import type { PosBundle, PosProduct, PosVariant } from '#pos/posApi.ts';
import { BUNDLE_COLOR } from '#pos/products/posCatalog.ts';
import { buildProductPricing, buildVariantPricing, type LevelConfig } from '#pricing/productPricing.ts';
import { type ProductPricing, resolveUnitPrice } from '#pricing/unitPrice.ts';

export interface ChosenProduct {
  product: PosProduct;
  variant?: PosVariant | null;
  qty?: number;
}

function pricingOf({ product, variant }: ChosenProduct, levels: readonly LevelConfig[]): ProductPricing {
  return variant ? buildVariantPricing(product, variant, levels) : buildProductPricing(product, levels);
}

/** The shop's records behind the lines of a cart. */
export interface Goods {
  getFullProduct: (id: string) => PosProduct | undefined;
  getBundle: (id: string) => PosBundle | undefined;
}

function soldAs({ productId, variantId, bundleId }: CartItem, goods: Goods) {
  const product = bundleId ? undefined : goods.getFullProduct(productId);
  return {
    bundle: bundleId ? goods.getBundle(bundleId) : undefined,
    product,
    variant: variantId ? product?.variants?.find(({ id }) => id === variantId) : undefined,
  };
}

/** What decides a line's price by now; nothing when the shop's lists don't have it. */
export function linePricing(
  line: CartItem,
  goods: Goods,
  levels: readonly LevelConfig[],
): ProductPricing | undefined {
  const { bundle, product, variant } = soldAs(line, goods);
  if (bundle) return bundlePricing(bundle);
  if (!product || (line.variantId && !variant)) return undefined;
  return pricingOf({ product, variant }, levels);
}

interface TakenStock {
  /** The product or variant. */
  of: string;
  /** For one of the line. */
  qty: number;
  /** What the shop has; null when it may sell any number. */
  stock: number | null;
}

function countedStock(
  product: PosProduct | undefined,
  item: Pick<PosProduct, 'stock'> | undefined = product,
): number | null {
  if (!product || product.allowNegativeStock || product.isPreorder) return null;
  return item?.stock ?? null;
}

/** What a line takes from the shelves; a package takes its goods. */
function takenBy(line: CartItem, goods: Goods): TakenStock[] {
  const { bundle, product, variant } = soldAs(line, goods);
  if (bundle)
    return (bundle.items ?? []).map(({ productId, qty }) => ({
      of: productId,
      qty,
      stock: countedStock(goods.getFullProduct(productId)),
    }));
  if (!product) return [];
  const { productId, variantId } = line;
  const stock = variantId ? countedStock(product, variant) : countedStock(product);
  return [{ of: variantId ? `${productId}:${variantId}` : productId, qty: 1, stock }];
}

/** How many of a line the shop has beside the cart's other lines, or null when it may sell any number. */
export function stockLeft(line: CartItem, goods: Goods, items: readonly CartItem[]): number | null {
  const others = items
    .filter(({ lineId }) => lineId !== line.lineId)
    .flatMap((other) => takenBy(other, goods).map(({ of, qty }) => ({ of, qty: qty * other.qty })));
  const { bundle } = soldAs(line, goods);
  const limits = bundle ? [toNumber(bundle.stock)] : [];
  for (const { of, qty, stock } of takenBy(line, goods)) {
    if (stock === null) continue;
    const taken = others.reduce((sum, other) => sum + (other.of === of ? other.qty : 0), 0);
    limits.push(Math.floor((stock - taken) / qty));
  }
  return limits.length > 0 ? Math.min(...limits) : null;
}

/** A product or one of its variants, priced for this cart. */
export function productLine(
  { product, variant = null, qty = 1 }: ChosenProduct,
  cart: Pick<PosCartState, 'orderType' | 'customerLevelId'>,
  levels: readonly LevelConfig[],
): CartItem {
  const label = variant ? (variant.variantValues ?? []).map(({ value }) => value).join(' / ') : null;
  const pricing = pricingOf({ product, variant }, levels);
  return {
    lineId: variant ? `${product.id}:${variant.id}` : product.id,
    productId: product.id,
    variantId: variant?.id ?? null,
    variantLabel: label,
    name: label ? `${product.name}. ${label}` : product.name,
    price: resolveUnitPrice(pricing, { orderType: cart.orderType, levelId: cart.customerLevelId, qty }),
    pricing,
    imageUrl: product.images?.[0] || null,
    color: product.color || PRODUCT_COLOR,
    initials: product.initials || initialsOf(product.name),
    qty,
    note: '',
  };
}

const bundlePricing = ({ price }: PosBundle) => buildProductPricing({ price });

const PLAIN = { variantId: null, variantLabel: null, imageUrl: null, note: '' };

export function bundleLine(bundle: PosBundle): CartItem {
  return {
    ...PLAIN,
    lineId: `bundle:${bundle.id}`,
    productId: bundle.id,
    bundleId: bundle.id,
    name: bundle.name,
    price: toNumber(bundle.price),
    pricing: bundlePricing(bundle),
    color: bundle.color || BUNDLE_COLOR,
    initials: bundle.initials || 'PKT',
    qty: 1,
  };
}

/** What the cashier typed in: a fee, a service, anything without a product. */
export function manualLine(name: string, price: number, qty: number): CartItem {
  return {
    ...PLAIN,
    lineId: `custom-${Date.now()}`,
    productId: '',
    name,
    price,
    qty,
    color: '#E5E7EB',
    initials: '✎',
    isCustom: true,
  };
}
