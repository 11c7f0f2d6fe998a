import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** Whom the shop buys from. */
export interface Supplier {
  id: string;
  storeId: string;
  name: string;
  /** The person to talk to. */
  contact: string | null;
  /** "+" and digits. */
  phone: string | null;
  email: string | null;
  address: string | null;
  city: string | null;
  notes: string | null;
  status: 'active' | 'inactive';
  createdAt: string;
  updatedAt: string;
}

/** All of it each time: null empties a field. */
export type SupplierInput = Pick<
  Supplier,
  'name' | 'contact' | 'phone' | 'email' | 'address' | 'city' | 'notes'
>;

export interface SupplierListParams {
  search?: string;
  sort?: string;
  status?: string;
  page?: number;
  limit?: number;
}

const pathOf = (id: string) => recordPath('/suppliers', id);

export const SUPPLIERS_KEY = ['suppliers'];

export const suppliersApi = {
  list: (params: SupplierListParams = {}) => apiFetch<PagedList<Supplier>>(`/suppliers${qs({ ...params })}`),
  get: (id: string) => apiFetch<Supplier>(pathOf(id)),
  create: (body: SupplierInput) => sendOnce<Supplier>('POST', '/suppliers', body),
  update: (id: string, body: SupplierInput) => apiSend('PUT', pathOf(id), body),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};
