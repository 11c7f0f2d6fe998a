import { apiFetch, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

export type WalletTopupStatus = 'menunggu' | 'dikonfirmasi' | 'ditolak';

/** A customer's transfer to the shop, to be added to the balance kept there. */
export interface WalletTopupRequest {
  id: string;
  /** Rupiah. */
  amount: number;
  customerName: string | null;
  customerPhone: string | null;
  /** The account that the money went to. */
  bankName: string | null;
  accountNo: string | null;
  accountName: string | null;
  proofUrl: string | null;
  status: WalletTopupStatus;
  /** Why it was rejected. */
  note: string | null;
  processedByName: string | null;
  processedAt: string | null;
  createdAt: string;
}

export const TOPUPS_KEY = ['topups'];

const PATH = '/store/topups';

export const topupsApi = {
  list: (params: { status: string; page: number; limit: number }) =>
    apiFetch<PagedList<WalletTopupRequest>>(`${PATH}${qs(params)}`),
  confirm: (id: string) => sendOnce('POST', `${recordPath(PATH, id)}/confirm`, {}),
  reject: (id: string, note?: string) => sendOnce('POST', `${recordPath(PATH, id)}/reject`, { note }),
};
