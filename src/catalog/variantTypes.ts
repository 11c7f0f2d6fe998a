import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';

/** A way in which products differ, such as size or colour, with its options. */
export interface VariantType {
  id: string;
  name: string;
  values: VariantValue[];
}

export interface VariantValue {
  id: string;
  value: string;
}

export interface VariantTypeListParams {
  search?: string;
  sort?: string;
  page?: number;
  limit?: number;
}

export const VARIANT_TYPES_KEY = ['variant-types'];

const pathOf = (id: string) => recordPath('/variant-types', id);

export const variantsApi = {
  list: (params: VariantTypeListParams = {}) =>
    apiFetch<PagedList<VariantType>>(`/variant-types${qs({ ...params })}`),
  get: (id: string) => apiFetch<VariantType>(pathOf(id)),
  create: (body: { name: string; values: string[] }) => apiSend<VariantType>('POST', '/variant-types', body),
  update: (id: string, body: { name: string }) => apiSend('PUT', pathOf(id), body),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
  addValue: (id: string, value: string) => apiSend('POST', `${pathOf(id)}/values`, { value }),
  removeValue: (id: string, valueId: string) =>
    apiSend('DELETE', recordPath(`${pathOf(id)}/values`, valueId)),
};
