import { apiFetch, apiSend, qs } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** A digital product of the platform's catalogue, as this store buys and sells it. */
export interface PpobProduct {
  id: string;
  name: string;
  /** "PULSA", "PLN" and the like. */
  category?: string;
  operator?: string;
  /** The face value, for products that have one. */
  nominal: number | null;
  /** What one sale takes from the store's tokens. */
  cost: number;
  margin: number;
  /** `cost` and `margin` together. */
  price: number;
  enabled: boolean;
}

/** What the cashier needs to know of a product. */
export interface PpobPosProduct extends Pick<PpobProduct, 'id' | 'name' | 'category' | 'operator' | 'price'> {
  /** Whether the store's tokens pay for it. */
  tokenOk: boolean;
}

interface PpobPosCatalog {
  products: PpobPosProduct[];
  tokenBalance: number;
}

export interface PpobPriceCheck {
  available: boolean;
  /** Since the catalogue was read. */
  changed: boolean;
  priceBefore: number;
  priceAfter: number;
  /** The same was bought for the same number within a day. */
  duplicate?: { count: number; lastAt: string };
}

/** One of the three: the backend works out what follows from it. */
export type PpobChange = Partial<Pick<PpobProduct, 'margin' | 'price' | 'enabled'>>;

export type PpobBulkChange = { price: number } | { enabled: boolean };

export const PPOB_STORE_CATALOG_KEY = ['ppob-store-catalog'];

/** A customer stands at the counter, and the sale itself checks the price once more. */
const PRICE_CHECK_TIMEOUT_MS = 10_000;

export const ppobStoreApi = {
  posCatalog: () => apiFetch<PpobPosCatalog>('/ppob/pos/catalog'),
  priceCheck: (ppobProductId: string, destination: string) =>
    apiFetch<PpobPriceCheck>('/ppob/pos/price-check', {
      method: 'POST',
      body: JSON.stringify({ ppobProductId, destination }),
      signal: AbortSignal.timeout(PRICE_CHECK_TIMEOUT_MS),
    }),
  sell: (ppobProductId: string, destination: string) =>
    sendOnce('POST', '/ppob/trx', { ppobProductId, destination }, '/ppob/transactions'),
  transactions: (limit = 30) => apiFetch(`/ppob/transactions${qs({ limit })}`),
  transaction: (id: string) => apiFetch(`/ppob/transactions/${encodeURIComponent(id)}`),
  list: () => apiFetch<PpobProduct[]>('/ppob/store/catalog'),
  update: ({ productId, ...change }: { productId: string } & PpobChange) =>
    apiSend('PATCH', `/ppob/store/catalog/${encodeURIComponent(productId)}`, change),
  bulk: (items: ({ productId: string } & PpobBulkChange)[]) =>
    apiSend<{ updated: number }>('POST', '/ppob/store/catalog/bulk', { items }),
};
