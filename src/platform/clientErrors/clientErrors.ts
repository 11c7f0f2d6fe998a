import { apiFetch, type PagedList, qs } from '#core/api.ts';

/** A fault that an app has met, in whichever store. */
export interface ClientErrorReport {
  id: string;
  createdAt: string;
  /** "native_crash", "js_error", "unhandled_rejection" or "react_error". */
  source: string;
  platform: string;
  storeSlug?: string | null;
  /** Who was signed in. */
  customerId?: string | null;
  screen?: string | null;
  message: string;
  stackTrace?: string | null;
  extra?: Record<string, unknown> | null;
  appVersion?: string | null;
  osVersion?: string | null;
  deviceModel?: string | null;
}

interface ClientErrorQuery {
  storeSlug: string;
  source: string;
  page: number;
  limit: number;
}

export const CLIENT_ERRORS_KEY = ['client-errors'];

export const clientErrorsApi = {
  list: (query: ClientErrorQuery) =>
    apiFetch<PagedList<ClientErrorReport>>(`/client-errors${qs({ ...query })}`),
};
