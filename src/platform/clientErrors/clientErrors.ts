import { apiFetch, type PagedList, qs } from '#core/api.ts';
import type { ClientErrorReport } from '#core/errorReport.ts';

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
