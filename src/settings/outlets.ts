import { apiFetch, apiSend, type PagedList, qs } from '#core/api.ts';

/** A place where the store sells, with stock, shifts and reports of its own. */
export interface Outlet {
  id: string;
  storeId: string;
  name: string;
  address: string;
  phone: string | null;
  status: 'active' | 'inactive';
  /** Cashiers may work out shipping costs here. */
  posShippingEnabled: boolean;
  createdAt: string;
  updatedAt: string;
}

export type OutletFields = Partial<Omit<Outlet, 'id' | 'storeId' | 'createdAt' | 'updatedAt'>>;

export interface OutletListParams {
  search?: string;
  sort?: 'newest' | 'oldest' | 'name-asc' | 'name-desc';
  limit?: number;
}

const pathOf = (id: string) => `/outlets/${encodeURIComponent(id)}`;

export const outletsApi = {
  list: (params: OutletListParams = {}) => apiFetch<PagedList<Outlet>>(`/outlets${qs({ ...params })}`),
  get: (id: string) => apiFetch<Outlet>(pathOf(id)),
  create: (fields: OutletFields) => apiSend<Outlet>('POST', '/outlets', fields),
  update: (id: string, fields: OutletFields) => apiSend<Outlet>('PUT', pathOf(id), fields),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};
