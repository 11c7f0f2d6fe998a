import { apiFetch, qs } from '#core/api.ts';

/** A restaurant table. */
export interface Table {
  id: string;
  /** Often empty: then the number names it. */
  name?: string | null;
  number: number | string;
  zone: string;
  status: 'available' | 'occupied' | 'reserved' | 'closed';
  capacity: number;
}

export const tablesApi = {
  list: (query: { zone?: string; status?: string } = {}) => apiFetch<Table[]>(`/tables${qs(query)}`),
};
