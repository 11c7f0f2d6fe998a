import { apiFetch, type PagedList, qs } from '#core/api.ts';
import { toNumber } from '#core/money.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** One cashier's working period at one outlet, from the counted drawer to the counted drawer. */
export interface Shift {
  /** Begins with "off_" while the opening waits to be sent. */
  id: string;
  storeId: string;
  outletId: string;
  userId: string;
  user?: { name: string };
  openTime: string;
  /** Null while it is open. */
  closeTime: string | null;
  openingCash: number;
  closingCash: number | null;
  /** What was counted at closing. */
  actualCash: number | null;
  /** Of all payment methods. */
  totalSales: number;
  txCount: number;
  notes: string | null;
  status: 'open' | 'closed';
}

export interface ShiftOpening {
  openingCash: number;
  notes?: string;
}

export const SHIFTS_KEY = ['shifts'];

export const shiftsApi = {
  current: () => apiFetch<Shift | null>('/shifts/current'),
  list: (query: { sort?: string; status?: Shift['status']; page?: number; limit?: number }) =>
    apiFetch<PagedList<Shift>>(`/shifts${qs(query)}`),
  close: (id: string, count: { closingCash: number; actualCash: number; notes?: string }) =>
    sendOnce('PUT', `/shifts/${encodeURIComponent(id)}/close`, count),
};

/** Tells the drawer of a shift from a colleague's, also before the backend has given the shift an id. */
export const drawerKey = ({ userId, openingCash }: Shift) => `${userId} ${toNumber(openingCash)}`;

/** The cash that a closed shift left in the drawer. */
export function cashLeftBy(shift: Pick<Shift, 'actualCash' | 'closingCash'> | null): number {
  return Math.max(0, Number(shift?.actualCash ?? shift?.closingCash ?? 0));
}
