import { BASE_URL } from '#core/api.ts';
import { formatNumber } from '#core/format.ts';

export interface OfficialShopProduct {
  id: string;
  name: string;
  price: number;
  image: string | null;
}

const PATIENCE_MS = 3000;

/** The public side of shops: it gets no token. */
// biome-ignore lint/suspicious/noExplicitAny: read field by field below
async function ask(path: string): Promise<any> {
  const answer = await fetch(BASE_URL + path, {
    headers: { 'ngrok-skip-browser-warning': 'true' },
    signal: AbortSignal.timeout(PATIENCE_MS),
  });
  if (!answer.ok) return null;
  const body = await answer.json();
  return body && typeof body === 'object' && 'success' in body ? body.data : body;
}

interface ShopRecord {
  id: unknown;
  name?: string | null;
  price?: number | null;
  dynamicPrice?: number | null;
  images?: unknown[] | null;
}

const toProduct = ({ id, name, price, dynamicPrice, images }: ShopRecord): OfficialShopProduct => ({
  id: String(id),
  name: String(name ?? ''),
  price: Number(dynamicPrice ?? price ?? 0),
  image: typeof images?.[0] === 'string' ? images[0] : null,
});

/** What the shop sells, in its own order; null when it sells nothing or can't be asked. */
export async function fetchOfficialShopProducts(
  host: string | undefined,
  limit = 8,
): Promise<OfficialShopProduct[] | null> {
  if (!host) return null;
  try {
    const shop = await ask(`/shop/resolve?host=${encodeURIComponent(host)}`);
    if (!shop?.slug) return null;
    const rows = await ask(`/shop/${encodeURIComponent(shop.slug)}/products?limit=${limit}&sort=recommended`);
    return Array.isArray(rows) && rows.length > 0 ? rows.map(toProduct) : null;
  } catch {
    return null;
  }
}

export const officialShopCatalogUrl = (host: string) => `https://${host}/catalog`;

export const officialShopProductUrl = (host: string, id: string) =>
  `https://${host}/product?id=${encodeURIComponent(id)}`;

export const formatRp = (amount: number) => (amount === 0 ? 'Gratis' : `Rp ${formatNumber(amount)}`);
