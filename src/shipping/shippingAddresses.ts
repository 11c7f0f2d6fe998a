import { apiFetch, apiSend, type PagedList } from '#core/api.ts';

/** Where the store's parcels are collected. */
export interface ShippingAddress {
  id: string;
  storeId: string;
  label: string;
  recipientName: string;
  phone: string | null;
  fullAddress: string;
  kodePos: string | null;
  desa: string | null;
  kecamatan: string | null;
  kota: string | null;
  provinsi: string | null;
  courierNotes: string | null;
  komshipDestinationId: string;
  isDefault: boolean;
  createdAt: string;
  updatedAt: string;
}

export type ShippingAddressInput = Partial<
  Omit<ShippingAddress, 'id' | 'storeId' | 'createdAt' | 'updatedAt'>
> & {
  /** A new address that is sent again under the same key is stored once. */
  clientRef?: string;
};

const pathOf = (id: string) => `/shipping-addresses/${encodeURIComponent(id)}`;

export const SHIPPING_ADDRESSES_KEY = ['shipping-addresses'];

export const shippingAddressesApi = {
  list: () => apiFetch<PagedList<ShippingAddress>>('/shipping-addresses'),
  get: (id: string) => apiFetch<ShippingAddress>(pathOf(id)),
  create: (body: ShippingAddressInput) => apiSend('POST', '/shipping-addresses', body),
  update: (id: string, body: ShippingAddressInput) => apiSend('PUT', pathOf(id), body),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};
