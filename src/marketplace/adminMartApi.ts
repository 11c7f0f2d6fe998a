import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import type {
  MarketplaceCommission,
  MarketplaceCommissionReport,
} from '#marketplace/commission/commission.ts';
import type { DisputeChange, DisputeStats, MarketplaceDispute } from '#marketplace/disputes/disputes.ts';
import type { MarketplaceOrderGroup } from '#marketplace/orders/orderGroups.ts';
import type { MarketplaceWithdrawal, PayoutStats } from '#marketplace/payouts/payouts.ts';
import type { MarketplaceReport } from '#marketplace/reports/marketplaceReport.ts';
import type {
  MarketplaceVoucher,
  MarketplaceVoucherInput,
} from '#marketplace/vouchers/marketplaceVouchers.ts';
import { recordApi } from '#offline/recordApi.ts';
import { sendOnce, uploadOnce } from '#offline/sendOnce.ts';

export interface Marketplace {
  id: string;
  name: string;
}

const desk = (mp: string) => `${recordPath('/marketplace', mp)}/admin`;
const groupPath = (mp: string, id: string) => recordPath(`${desk(mp)}/orders/groups`, id);
const orderPath = (mp: string, id: string) => recordPath(`${desk(mp)}/orders/orders`, id);
const withdrawalPath = (mp: string, id: string) => recordPath(`${desk(mp)}/withdrawals`, id);
const disputePath = (mp: string, id: string) => recordPath(`${desk(mp)}/disputes`, id);

const vouchers = (mp: string) =>
  recordApi<MarketplaceVoucher, MarketplaceVoucherInput, never, MarketplaceVoucher[]>(`${desk(mp)}/vouchers`);

/** What the administrator of a marketplace reads and decides; `mp` is its id. */
export const adminMartApi = {
  getMyMarketplace: () => apiFetch<Marketplace>('/marketplace/admin/mine'),

  listOrderGroups: (mp: string, params: { paymentStatus?: string; page?: number; limit?: number } = {}) =>
    apiFetch<PagedList<MarketplaceOrderGroup>>(`${desk(mp)}/orders${qs(params)}`),
  confirmPayment: (mp: string, id: string) => sendOnce('PUT', `${groupPath(mp, id)}/confirm-payment`, {}),
  rejectPayment: (mp: string, id: string) => sendOnce('PUT', `${groupPath(mp, id)}/reject-payment`, {}),
  confirmShippingBill: (mp: string, orderId: string) =>
    sendOnce('PUT', `${orderPath(mp, orderId)}/shipping-confirm`, {}),
  rejectShippingBill: (mp: string, orderId: string) =>
    sendOnce('PUT', `${orderPath(mp, orderId)}/shipping-reject`, {}),

  listWithdrawals: (mp: string, params: { status?: string } = {}) =>
    apiFetch<{ data: MarketplaceWithdrawal[]; stats?: PayoutStats }>(`${desk(mp)}/withdrawals${qs(params)}`),
  updateWithdrawal: (mp: string, id: string, body: { status: string }) =>
    sendOnce('PUT', withdrawalPath(mp, id), body),
  uploadWithdrawalProof: (mp: string, id: string, proof: File) =>
    uploadOnce(`${withdrawalPath(mp, id)}/proof`, { proof }),

  listDisputes: (mp: string, params: { status?: string } = {}) =>
    apiFetch<{ data: MarketplaceDispute[]; stats?: DisputeStats }>(`${desk(mp)}/disputes${qs(params)}`),
  updateDispute: (mp: string, id: string, body: DisputeChange) => sendOnce('PUT', disputePath(mp, id), body),
  uploadRefundProof: (mp: string, id: string, proof: File) =>
    uploadOnce(`${disputePath(mp, id)}/refund-proof`, { proof }),

  listVouchers: (mp: string) => vouchers(mp).list(),
  createVoucher: (mp: string, body: MarketplaceVoucherInput) => vouchers(mp).create(body),
  updateVoucher: (mp: string, id: string, body: MarketplaceVoucherInput) => vouchers(mp).update(id, body),
  deleteVoucher: (mp: string, id: string) => vouchers(mp).remove(id),

  getCommission: (mp: string) => apiFetch<MarketplaceCommission>(`${desk(mp)}/commission`),
  setDefaultCommission: (mp: string, defaultPercent: number) =>
    apiSend('PUT', `${desk(mp)}/commission`, { defaultPercent }),
  /** Null takes the category's own rule away. */
  setCategoryCommission: (mp: string, categoryId: string, percent: number | null) =>
    apiSend('PUT', recordPath(`${desk(mp)}/commission/categories`, categoryId), { percent }),
  getCommissionReport: (mp: string, month?: string) =>
    apiFetch<MarketplaceCommissionReport>(`${desk(mp)}/commission/report${qs({ month })}`),
  getReport: (mp: string, days: number) => apiFetch<MarketplaceReport>(`${desk(mp)}/report${qs({ days })}`),
};
