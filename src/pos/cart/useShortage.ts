import { type TextDictionary, useT } from '#core/lang.tsx';
import { useOnline } from '#offline/connectivity.tsx';
import type { CartItem } from '#pos/cart/cart.ts';
import { isSent } from '#pos/cart/saleRef.ts';

const TEXTS = {
  id: { stokKurang: 'Stok {name} tinggal {n}. Kurangi jumlahnya dulu.' },
  en: { stokKurang: 'Only {n} of {name} left. Lower the quantity first.' },
} satisfies TextDictionary;

/** How many of a line the shop has, or null when it may sell any number. */
type StockOf = (line: CartItem) => number | null;

/** What is left of a line that asks for more. A sale that was sent may have lowered the stock itself. */
export function shortOf(line: CartItem, stockOf: StockOf): number | undefined {
  const left = stockOf(line);
  return left !== null && line.qty > left && !isSent() ? Math.max(0, left) : undefined;
}

/**
 * What the cashier reads about the first line that the backend would refuse once the customer has paid. Without a
 * network goods that are on the counter are sold: such a sale is taken as it was made.
 */
export function useShortage(items: readonly CartItem[], stockOf: StockOf): string | undefined {
  const t = useT(TEXTS);
  const online = useOnline();
  const line = online ? items.find((one) => shortOf(one, stockOf) !== undefined) : undefined;
  return line && t('stokKurang', { name: line.name, n: shortOf(line, stockOf) ?? 0 });
}
