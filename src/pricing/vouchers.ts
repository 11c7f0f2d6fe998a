import { apiFetch, type PagedList, qs } from '#core/api.ts';
import type { VoucherTerms } from '#pricing/cartPricing.ts';

export interface Voucher extends VoucherTerms {
  id: string;
  storeId: string;
  code: string;
  kind: 'ongkir' | 'diskon' | 'cashback';
  title: string;
  sub: string | null;
  potongan: number;
  minBelanja: number;
  categoryIds: string[];
  /** The last day on which the voucher counts. */
  expiry: string | null;
  isActive: boolean;
  createdAt: string;
  updatedAt: string;
}

export interface VoucherQuery {
  search?: string;
  sort?: 'newest' | 'oldest';
  kind?: string;
  status?: 'active' | 'inactive';
  page?: number;
  limit?: number;
}

export const vouchersApi = {
  list: (query: VoucherQuery = {}) => apiFetch<PagedList<Voucher>>(`/vouchers${qs({ ...query })}`),
};

export function isVoucherExpired({ expiry }: Pick<Voucher, 'expiry'>, today: string): boolean {
  return Boolean(expiry) && expiry!.slice(0, 10) < today;
}
