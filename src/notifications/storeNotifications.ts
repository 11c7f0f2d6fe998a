import { apiFetch, apiSend, type PagedList, type QueryParams, qs } from '#core/api.ts';

export interface StoreNotification {
  id: string;
  /** "order" for orders; every other kind concerns the stock. */
  type: string;
  title: string;
  body?: string | null;
  /** From outside: open it with `openLink` only. */
  link?: string | null;
  isRead: boolean;
  createdAt: string;
}

export const storeNotificationsApi = {
  list: (params: QueryParams = {}) =>
    apiFetch<PagedList<StoreNotification>>(`/store/notifications${qs(params)}`),
  summary: () => apiFetch<{ unread: number }>('/store/notifications/summary'),
  markRead: (id: string) => apiSend('PATCH', `/store/notifications/${encodeURIComponent(id)}/read`),
  markAllRead: () => apiSend('PATCH', '/store/notifications/read-all'),
  /** Has the backend send the store a notification, to try the devices. */
  sendTest: () => apiSend('POST', '/store/notifications/test'),
};
