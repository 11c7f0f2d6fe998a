import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** Goods that a customer brought back, and the money given for them. */
export interface SalesReturn {
  id: string;
  /** The sale that the goods came from. */
  transactionId: string;
  reason: string | null;
  /** "completed", or anything else while the money is still to be given. */
  status: string;
  totalRefund: number;
  createdAt: string;
  /** Only a single return has them. */
  items?: { id: string; productId: string; qty: number; price: number }[];
}

export interface SalesReturnFilters {
  status?: string;
  sort?: string;
  /** Days as "YYYY-MM-DD", both included. */
  startDate?: string;
  endDate?: string;
}

export interface SalesReturnInput {
  transactionId: string;
  reason?: string;
  items: { productId: string; qty: number; price: number }[];
}

export const returnsApi = {
  list: (params: SalesReturnFilters & { page?: number; limit?: number } = {}) =>
    apiFetch<PagedList<SalesReturn>>(`/returns${qs({ ...params })}`),
  get: (id: string) => apiFetch<SalesReturn>(recordPath('/returns', id)),
  create: (body: SalesReturnInput) => sendOnce<SalesReturn>('POST', '/returns', body),
  /** Takes a whole sale back: the goods into stock, the money out of cash. */
  refundFull: (body: { transactionId: string }) => apiSend('POST', '/returns/full', body),
};
