import { apiFetch, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** One delivery. The counts of the push messages are known a little later, and not for every one. */
export interface BroadcastResend {
  id: string;
  createdAt: string;
  recipientCount: number;
  pushDeviceCount?: number | null;
  pushSentCount?: number | null;
  pushFailedCount?: number | null;
}

/** An announcement to the customers of the online shop. */
export interface Broadcast extends BroadcastResend {
  title: string;
  message: string;
  imageUrl: string | null;
  /** A path of the online shop. */
  link: string | null;
  resendCount?: number;
}

export type BroadcastInput = Pick<Broadcast, 'title' | 'message' | 'imageUrl' | 'link'>;

export const BROADCASTS_KEY = ['broadcasts'];

const PATH = '/store/broadcasts';

export const broadcastsApi = {
  list: (limit: number) => apiFetch<PagedList<Broadcast>>(`${PATH}${qs({ limit })}`),
  get: (id: string) => apiFetch<Broadcast & { resends: BroadcastResend[] }>(recordPath(PATH, id)),
  /** Customers get it once, also when it is sent again after a lost answer. */
  send: (body: BroadcastInput) => sendOnce<{ recipientCount: number }>('POST', PATH, body),
  resend: (id: string) => sendOnce<{ recipientCount: number }>('POST', `${recordPath(PATH, id)}/resend`, {}),
};
