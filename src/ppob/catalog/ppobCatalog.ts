import { apiFetch, apiRemove, apiSend, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

export type ProductStatus = 'active' | 'inactive';

/** One supplier's offer of a product. */
export interface PpobSourcing {
  id: string;
  /** "maxtop" or "digiflazz". */
  providerSlug: string;
  /** The route it is bought through. */
  channelSlug: string | null;
  supplierSku: string;
  buyPrice: number | string;
}

/** A digital product of the platform, with the suppliers behind it. */
export interface PpobCatalogRow {
  id: string;
  name: string;
  category: string | null;
  operator: string | null;
  subOperator: string | null;
  nominal: number | string | null;
  type: 'prepaid' | 'postpaid';
  status: ProductStatus;
  /** What stores pay for it. */
  sellPrice: number | string;
  /** The first one is shown and edited. */
  sourcing: PpobSourcing[];
}

export interface PpobCatalogImportRow {
  category?: string;
  operator?: string;
  name: string;
  nominal?: number;
  type: string;
  status: string;
  sellPrice: number;
  providerSlug: string;
  supplierSku: string;
  buyPrice: number;
}

/** Fields of the product, or of the supplier's offer that `sourcingId` names. */
export type PpobRowChange = Partial<
  Pick<PpobCatalogRow, 'category' | 'operator' | 'subOperator' | 'name' | 'type' | 'status'>
> & {
  nominal?: number | null;
  sellPrice?: number;
  sourcingId?: string;
  supplierSku?: string;
  buyPrice?: number;
};

export interface PpobCategory {
  id: string;
  name: string;
  _count?: { operators: number };
}

export interface PpobOperator {
  id: string;
  name: string;
  categoryId: string;
  _count?: { subOperators: number };
}

export interface PpobSubOperator {
  id: string;
  name: string;
  operatorId: string;
}

interface SeededGroups {
  categoriesAdded: number;
  operatorsAdded: number;
  subOperatorsAdded: number;
}

export const PPOB_CATALOG_KEY = ['ppob-catalog'];

/** A level of the groups; all but the first say what they belong to. */
function levelApi<Group>(path: string, parent?: 'categoryId' | 'operatorId') {
  return {
    list: (parentId?: string) => apiFetch<Group[]>(`${path}${parent ? qs({ [parent]: parentId }) : ''}`),
    create: (name: string, parentId?: string) =>
      sendOnce('POST', path, parent ? { name, [parent]: parentId } : { name }),
    rename: (id: string, name: string) => apiSend('PATCH', recordPath(path, id), { name }),
    remove: (id: string) => apiRemove(recordPath(path, id)),
  };
}

export const ppobCatalogApi = {
  list: () => apiFetch<PpobCatalogRow[]>('/ppob/products'),
  providers: () => apiFetch<string[]>('/ppob/providers'),
  createRow: (row: PpobCatalogImportRow) => sendOnce('POST', '/ppob/catalog-rows', row, '/ppob/products'),
  updateRow: (productId: string, changes: PpobRowChange) =>
    apiSend('PATCH', recordPath('/ppob/catalog-rows', productId), changes),
  bulkImport: (rows: PpobCatalogImportRow[]) =>
    sendOnce<{ dibuat: number; dilewati: number }>(
      'POST',
      '/ppob/catalog-rows/bulk',
      { rows },
      '/ppob/products',
    ),
  bulkStatus: (ids: string[], status: ProductStatus) =>
    apiSend<{ diubah: number; status: ProductStatus }>('PATCH', '/ppob/products/bulk-status', {
      ids,
      status,
    }),
  categories: levelApi<PpobCategory>('/ppob/categories'),
  operators: levelApi<PpobOperator>('/ppob/operators', 'categoryId'),
  subOperators: levelApi<PpobSubOperator>('/ppob/sub-operators', 'operatorId'),
  seedMasterFromProducts: () => apiSend<SeededGroups>('POST', '/ppob/categories/seed-from-products'),
};
