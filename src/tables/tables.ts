import { apiFetch, apiSend, qs } from '#core/api.ts';

export const TABLES_KEY = ['tables'];

export type TableZone = 'indoor' | 'teras' | 'outdoor' | 'vip';
export type TableStatus = 'available' | 'occupied' | 'reserved' | 'closed';

/** A restaurant table. */
export interface Table {
  id: string;
  storeId: string;
  outletId: string | null;
  number: number;
  name: string | null;
  /** Seats. */
  capacity: number;
  zone: TableZone;
  status: TableStatus;
  isActive: boolean;
  createdAt: string;
  updatedAt: string;
}

/** On an update, null takes a table's name away, and a name left out stays. */
export type TableFields = Pick<Table, 'number' | 'capacity' | 'zone'> & { name?: string | null };

const pathOf = (id: string) => `/tables/${encodeURIComponent(id)}`;

export const tablesApi = {
  list: (params: { zone?: TableZone; status?: TableStatus } = {}) =>
    apiFetch<Table[]>(`/tables${qs(params)}`),
  get: (id: string) => apiFetch<Table>(pathOf(id)),
  create: (fields: TableFields) => apiSend<Table>('POST', '/tables', fields),
  update: (id: string, fields: TableFields) => apiSend<Table>('PUT', pathOf(id), fields),
  updateStatus: (id: string, status: TableStatus) => apiSend('PUT', `${pathOf(id)}/status`, { status }),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};

/** What people call the table. */
export function tableName({ name, number }: Pick<Table, 'name' | 'number'>): string {
  return name || `Meja ${number}`;
}
