import { withServerIds } from '#offline/localIds.ts';
import type { MutationSpec } from '#offline/syncEngine.ts';
import type { SaleGoodsItem, SaleOrder } from '#pos/saleOrder.ts';

/** The records that can be created and changed without a network, with their endpoints. */
const ENTITY_PATHS = {
  product: '/products',
  customer: '/customers',
  category: '/categories',
  discount: '/discounts',
  table: '/tables',
  bundle: '/bundles',
  voucher: '/vouchers',
  supplier: '/suppliers',
  outlet: '/outlets',
} as const;

export type Entity = keyof typeof ENTITY_PATHS;
export type CreateKind = `${Entity}.create`;
export type UpdateKind = `${Entity}.update`;

type Fields = Record<string, unknown>;

/** How one kind of write is sent. */
export interface PushSpec {
  path: string | ((payload: Fields) => string);
  /** "POST" unless given. */
  method?: 'POST' | 'PUT';
  bodyFrom?: (payload: Fields) => object;
  serverIdFrom?: (answer: unknown) => string | undefined;
}

export const PUSH_SPECS: Record<string, PushSpec> = {
  'shift.open': { path: '/shifts/open' },
  'stock.opname-blind.submit': { path: '/inventory/opname-blind' },
  'kas.transaction.create': { path: '/kas-transactions' },
  'sale.create': { path: '/orders' },
};

const plain: MutationSpec = { resolveRefs: withServerIds };

export const MUTATION_REGISTRY: Record<string, MutationSpec> = {
  'shift.open': plain,
  'stock.opname-blind.submit': plain,
  'kas.transaction.create': plain,
  'sale.create': {
    resolveRefs: withServerIds,
    dropRefs: (sale, discarded) => withoutRefs(sale as SaleOrder, discarded),
  },
};

for (const [entity, path] of Object.entries(ENTITY_PATHS)) {
  const idField = `${entity}Id`;
  PUSH_SPECS[`${entity}.create`] = {
    path,
    serverIdFrom: (answer) => (answer as { id?: string } | undefined)?.id,
  };
  PUSH_SPECS[`${entity}.update`] = {
    path: (payload) => `${path}/${encodeURIComponent(String(payload[idField]))}`,
    method: 'PUT',
    bodyFrom: (payload) => payload.data as object,
  };
  MUTATION_REGISTRY[`${entity}.create`] = {
    resolveRefs: withServerIds,
    creates: { kind: entity, localIdField: 'id' },
  };
  MUTATION_REGISTRY[`${entity}.update`] = {
    resolveRefs: withServerIds,
    record: (payload) => `${entity} ${(payload as Fields)[idField]}`,
  };
}

/**
 * A sale outlives the records it was made with: when a product made offline was discarded before it
 * was ever sent, its line is booked as an item that the cashier typed in.
 */
function withoutRefs(sale: SaleOrder, discarded: ReadonlySet<string>): SaleOrder {
  const keep = (id: string | undefined) => (id && discarded.has(id) ? undefined : id);
  return {
    ...sale,
    items: sale.items.map((item) => {
      if ('ppobProductId' in item) return item;
      const goods: SaleGoodsItem = item;
      return { ...goods, productId: keep(goods.productId), bundleId: keep(goods.bundleId) };
    }),
    customerId: keep(sale.customerId),
    voucherId: keep(sale.voucherId),
  };
}
