import { apiFetch, apiSend, type PagedList, qs } from '#core/api.ts';
import type { VoucherKind } from '#promotions/vouchers.ts';

export const REWARDS_KEY = ['point-rewards'];

export interface PointRewardInput {
  title: string;
  sub: string | null;
  /** Of the voucher that it gives. */
  kind: VoucherKind;
  /** Its price in loyalty points. */
  cost: number;
  /** The voucher that the customer gets for the points. */
  voucherId: string | null;
  isActive: boolean;
}

/** What customers can buy with their loyalty points. */
export interface PointReward extends PointRewardInput {
  id: string;
}

export interface PointRewardQuery {
  search?: string;
  status?: string;
  sort?: string;
  page?: number;
  limit?: number;
}

const pathOf = (id: string) => `/point-rewards/${encodeURIComponent(id)}`;

export const pointRewardsApi = {
  list: (query: PointRewardQuery = {}) =>
    apiFetch<PagedList<PointReward>>(`/point-rewards${qs({ ...query })}`),
  create: (body: PointRewardInput) => apiSend<PointReward>('POST', '/point-rewards', body),
  update: (id: string, body: Partial<PointRewardInput>) => apiSend<PointReward>('PUT', pathOf(id), body),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};
