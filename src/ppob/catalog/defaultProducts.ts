import { apiFetch, apiRemove, apiSend, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import type { PpobCatalogRow, PpobSourcing, ProductStatus } from '#ppob/catalog/ppobCatalog.ts';

/** A supplier's offer that a product is bought by. */
interface PpobRoute extends PpobSourcing {
  status: ProductStatus;
}

/** What stores see and resell. */
export interface PpobDefaultProduct
  extends Pick<PpobCatalogRow, 'id' | 'name' | 'category' | 'operator' | 'subOperator' | 'status'> {
  code: string | null;
  nominal: number | null;
  sellPrice: number;
  /** In the order in which they are tried. */
  routes: PpobRoute[];
}

type NewDefaultProduct = { name: string; category?: string; operator?: string; nominal?: number };

export type DefaultProductChange = Partial<
  Pick<PpobDefaultProduct, 'category' | 'operator' | 'subOperator' | 'code' | 'name' | 'nominal' | 'status'>
>;

/** An offer that can still be attached. */
export interface PpobRouteCandidate extends Omit<PpobSourcing, 'id'> {
  sourcingId: string;
  name: string;
}

/** What making products of the suppliers' offers did, or would do. */
export interface PpobBootstrapReport {
  dryRun: boolean;
  /** Offers that were looked at. */
  diperiksa: number;
  /** Merged products that are new. */
  dibuat: number;
  jalurDitempel: number;
  /** Offers that went into merged products. */
  diserap: number;
  /** Offers that became products of their own. */
  promosiSatuan: number;
  /** Stores' choices that moved along. */
  marginDialihkan: number;
  contoh: { nama: string; jalur: string[] }[];
}

export const DEFAULT_PRODUCTS_KEY = ['ppob-default-products'];

const PATH = '/ppob/default-products';
const routesPath = (id: string) => `${recordPath(PATH, id)}/routes`;

export const defaultProductsApi = {
  list: () => apiFetch<PpobDefaultProduct[]>(PATH),
  create: (body: NewDefaultProduct) => sendOnce('POST', PATH, body),
  update: (id: string, body: DefaultProductChange) => apiSend('PATCH', recordPath(PATH, id), body),
  candidates: (id: string, q: string) =>
    apiFetch<PpobRouteCandidate[]>(`${recordPath(PATH, id)}/route-candidates${qs({ q })}`),
  attachRoute: (id: string, sourcingId: string) => sendOnce('POST', routesPath(id), { sourcingId }, PATH),
  detachRoute: (routeId: string) => apiRemove(recordPath(`${PATH}/routes`, routeId)),
  reorderRoutes: (id: string, sourcingIds: string[]) =>
    apiSend('PATCH', `${routesPath(id)}/order`, { sourcingIds }),
  bulkStatus: (ids: string[], status: ProductStatus) =>
    apiSend<{ diubah: number; dilewati: number; status: ProductStatus }>('PATCH', `${PATH}/bulk-status`, {
      ids,
      status,
    }),
  bootstrap: (dryRun: boolean) => apiSend<PpobBootstrapReport>('POST', `${PATH}/bootstrap`, { dryRun }),
};

/** The first route that can be used: it tells what the product is bought for. */
export const primaryRoute = ({ routes }: PpobDefaultProduct) =>
  routes.find(({ status }) => status === 'active');

/** The routes' ids with one of them moved. */
export function movedRoute(routes: PpobRoute[], from: number, to: number): string[] {
  const ids = routes.map(({ id }) => id);
  return ids.toSpliced(from, 1).toSpliced(to, 0, ids[from]!);
}

const byText = new Intl.Collator('id').compare;
const lower = (text: string | null) => (text ?? '').toLowerCase();
/** What has no group of a level stands after those that have one. */
const byGroup = (a: string | null, b: string | null) => Number(!a) - Number(!b) || byText(lower(a), lower(b));

type Order = (a: PpobDefaultProduct, b: PpobDefaultProduct) => number;
const byName: Order = (a, b) => byText(a.name, b.name);

export const DEFAULT_PRODUCTS_ORDER: Record<string, Order> = {
  kelompok: (a, b) =>
    byGroup(a.category, b.category) ||
    byGroup(a.operator, b.operator) ||
    byGroup(a.subOperator, b.subOperator) ||
    (a.nominal ?? -1) - (b.nominal ?? -1) ||
    byName(a, b),
  'nama-asc': byName,
  'nama-desc': (a, b) => byName(b, a),
  'harga-desc': (a, b) => b.sellPrice - a.sellPrice,
  'harga-asc': (a, b) => a.sellPrice - b.sellPrice,
};
