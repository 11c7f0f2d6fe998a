import { EMPTY_CART, type PosCartState } from '#pos/cart.ts';

/** The cart of this browser tab: it survives a reload, and a new tab starts empty. */
export const LIVE_CART_KEY = 'pos_live_cart';

/** The cart that the tab holds, or undefined when there is none that can be read. */
export function readLiveCart(): PosCartState | undefined {
  try {
    const stored = JSON.parse(
      sessionStorage.getItem(LIVE_CART_KEY) ?? 'null',
    ) as Partial<PosCartState> | null;
    return Array.isArray(stored?.items) ? { ...EMPTY_CART, ...stored } : undefined;
  } catch {
    return undefined;
  }
}

export function writeLiveCart(cart: PosCartState): void {
  try {
    sessionStorage.setItem(LIVE_CART_KEY, JSON.stringify(cart));
  } catch {
    // A full or closed storage leaves the cart in memory.
  }
}
