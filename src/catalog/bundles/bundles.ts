import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** Several products sold together, at a price of their own. */
export interface Bundle {
  id: string;
  storeId: string;
  name: string;
  description: string | null;
  sku?: string | null;
  price: number;
  status: 'active' | 'inactive';
  items: { productId: string; qty: number; product?: { name: string } }[];
  createdAt: string;
  updatedAt: string;
}

export interface BundleInput {
  name: string;
  description: string | null;
  price: number;
  status: Bundle['status'];
  items: { productId: string; qty: number }[];
}

export interface BundleListParams {
  search?: string;
  sort?: string;
  status?: string;
  page?: number;
  limit?: number;
}

export const BUNDLES_KEY = ['bundles'];

const pathOf = (id: string) => recordPath('/bundles', id);

export const bundlesApi = {
  list: (params: BundleListParams = {}) => apiFetch<PagedList<Bundle>>(`/bundles${qs({ ...params })}`),
  get: (id: string) => apiFetch<Bundle>(pathOf(id)),
  create: (bundle: BundleInput) => sendOnce<Bundle>('POST', '/bundles', bundle),
  update: (id: string, bundle: Partial<BundleInput>) => apiSend('PUT', pathOf(id), bundle),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};
