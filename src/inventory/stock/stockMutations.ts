import { apiFetch, type PagedList, qs } from '#core/api.ts';

/** One change of stock, as the backend writes it down: who, what, and from how many to how many. */
export interface StockMutation {
  id: string;
  createdAt: string;
  product?: { name: string } | null;
  /** "in", "out", "adjustment", "transfer" or "sale"; old entries have other words. */
  type: string;
  qty: number;
  beforeQty: number;
  afterQty: number;
  user?: { name: string } | null;
  reason?: string | null;
}

export interface MutationListParams {
  search?: string;
  sort?: string;
  type?: string;
  startDate?: string;
  endDate?: string;
  page?: number;
  limit?: number;
}

export const MUTATIONS_KEY = ['stock-mutations'];

export const stockMutationsApi = {
  list: (params: MutationListParams) =>
    apiFetch<PagedList<StockMutation>>(`/inventory/mutations${qs({ ...params })}`),
};

const isIncoming = (type: string) => type === 'in' || type === 'masuk';

/** Whether the change brought stock in. */
export function isIncrease({ type, beforeQty, afterQty }: StockMutation): boolean {
  return afterQty === beforeQty ? isIncoming(type) : afterQty > beforeQty;
}

/** What came in and what went, each without its sign. */
export function sumMutations(mutations: StockMutation[]): { masuk: number; keluar: number; net: number } {
  let [masuk, keluar] = [0, 0];
  for (const mutation of mutations) {
    if (isIncrease(mutation)) masuk += Math.abs(mutation.qty);
    else keluar += Math.abs(mutation.qty);
  }
  return { masuk, keluar, net: masuk - keluar };
}
