import type { CartItem } from '#pos/cart/cart.ts';
import type { PosProduct } from '#pos/posApi.ts';

export type SoldLine = Pick<CartItem, 'productId' | 'qty'>;

/** The products as they stand after a sale that the backend doesn't know yet. */
export function lowerStock(products: PosProduct[], sold: readonly SoldLine[]): PosProduct[] {
  const quantities = new Map<string, number>();
  for (const { productId, qty } of sold) {
    if (productId) quantities.set(productId, (quantities.get(productId) ?? 0) + qty);
  }
  return products.map((product) => {
    const qty = quantities.get(product.id);
    if (!qty || product.stock === null || product.stock === undefined) return product;
    return { ...product, stock: Math.max(0, product.stock - qty) };
  });
}
