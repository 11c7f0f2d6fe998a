import { cacheGet, cacheSet } from '#offline/browserDb.ts';
import { POS_PRODUCTS } from '#offline/offlineRecords.ts';
import type { CartItem } from '#pos/cart/cart.ts';
import type { PosProduct } from '#pos/posApi.ts';

type SoldLine = Pick<CartItem, 'productId' | 'variantId' | 'qty'>;

function lessOf<T extends { stock?: number | null }>(item: T, qty: number | undefined): T {
  if (!qty || item.stock === null || item.stock === undefined) return item;
  return { ...item, stock: Math.max(0, item.stock - qty) };
}

/** The products, and their variants, as they stand after a sale that the backend doesn't know yet. */
export function lowerStock(products: PosProduct[], sold: readonly SoldLine[]): PosProduct[] {
  const quantities = new Map<string, number>();
  for (const { productId, variantId, qty } of sold)
    for (const id of [productId, variantId]) if (id) quantities.set(id, (quantities.get(id) ?? 0) + qty);
  return products.map((product) => {
    const qty = quantities.get(product.id);
    if (!qty) return product;
    const variants = product.variants?.map((variant) => lessOf(variant, quantities.get(variant.id)));
    return lessOf(variants ? { ...product, variants } : product, qty);
  });
}

/** Lowers the device's copy of the products after a sale that waits to be sent. Never fails. */
export async function lowerCachedStock(sold: readonly SoldLine[]): Promise<void> {
  const products = await cacheGet<PosProduct[]>(POS_PRODUCTS);
  if (Array.isArray(products)) await cacheSet(POS_PRODUCTS, lowerStock(products, sold));
}
