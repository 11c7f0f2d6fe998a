import type { PageMeta } from '#core/api.ts';
import { isNativeApp } from '#core/phone.ts';
import { MUTATION_REGISTRY, PUSH_SPECS, type PushSpec } from '#offline/mutationKinds.ts';
import { openLocalDatabase } from '#offline/phoneDatabase.ts';
import { ProjectedTable, type ProjectionSpec } from '#offline/projectedTable.ts';
import { createRestTransport } from '#offline/restTransport.ts';
import { ensureSchema } from '#offline/schema.ts';
import type { SqlDatabase } from '#offline/sqlDatabase.ts';
import { type MutationSpec, SyncEngine } from '#offline/syncEngine.ts';

/** The product as the backend's feed sends it; these are the fields that the phone itself reads. */
export interface LocalProduct {
  id: string;
  name: string;
  sku?: string | null;
  barcode?: string | null;
  categoryId?: string | null;
  status?: string;
  price: number;
  stock?: number | null;
  updatedAt?: string;
  [field: string]: unknown;
}

const LOCAL_PRODUCTS: ProjectionSpec<LocalProduct> = {
  table: 'products_local',
  columns: [
    { name: 'name', type: 'TEXT', extract: (product) => product.name },
    { name: 'sku', type: 'TEXT', extract: (product) => product.sku },
    { name: 'barcode', type: 'TEXT', extract: (product) => product.barcode },
    { name: 'category_id', type: 'TEXT', extract: (product) => product.categoryId, search: false },
    { name: 'status', type: 'TEXT', extract: (product) => product.status, search: false },
    { name: 'price', type: 'REAL', extract: (product) => product.price },
    { name: 'stock', type: 'REAL', extract: (product) => product.stock },
  ],
};

export interface EngineTables {
  pushSpecs?: Record<string, PushSpec>;
  registry?: Record<string, MutationSpec>;
}

/** Builds the engine over a database, and takes up what an earlier run of the app left half sent. */
export async function buildSyncEngine(db: SqlDatabase, tables: EngineTables = {}): Promise<SyncEngine> {
  await ensureSchema(db);
  const products = new ProjectedTable<LocalProduct>(db, LOCAL_PRODUCTS);
  await products.ensureTable();
  const engine = new SyncEngine({
    db,
    transport: createRestTransport(tables.pushSpecs ?? PUSH_SPECS),
    registry: tables.registry ?? MUTATION_REGISTRY,
    projections: { products },
  });
  await engine.queue.requeueInterrupted();
  return engine;
}

let building: Promise<SyncEngine> | undefined;

/** The phone app's one engine; null in a browser. Callers treat a failure like null. */
export async function getSyncEngine(tables?: EngineTables): Promise<SyncEngine | null> {
  if (!isNativeApp()) return null;
  building ??= openLocalDatabase()
    .then((db) => buildSyncEngine(db, tables))
    .catch((failure) => {
      building = undefined;
      throw failure;
    });
  return building;
}

/** The engine, or null also when it cannot be had. */
export function engineOrNull(): Promise<SyncEngine | null> {
  return getSyncEngine().catch(() => null);
}

const SORTS: Record<string, { column: string; dir: 'asc' | 'desc' }> = {
  newest: { column: 'updated_at', dir: 'desc' },
  oldest: { column: 'updated_at', dir: 'asc' },
  'price-asc': { column: 'price', dir: 'asc' },
  'price-desc': { column: 'price', dir: 'desc' },
  'name-asc': { column: 'name', dir: 'asc' },
  'name-desc': { column: 'name', dir: 'desc' },
};

export interface LocalProductQuery {
  search?: string;
  categoryId?: string;
  status?: string;
  sort?: string;
  page?: number;
  limit?: number;
}

/** A page of the phone's own products, or null when it has none for this outlet. */
export async function queryLocalProducts(
  query: LocalProductQuery = {},
): Promise<{ data: LocalProduct[]; meta: PageMeta } | null> {
  const engine = await engineOrNull();
  const table = engine?.projections.products;
  if (!engine || !table || !(await engine.holdsCurrentPlace())) return null;
  const { search, categoryId, status, sort, page, limit } = query;
  return table.query({
    search,
    filters: { ...(categoryId && { category_id: categoryId }), ...(status && { status }) },
    sort: sort ? SORTS[sort] : undefined,
    page,
    limit,
  });
}
