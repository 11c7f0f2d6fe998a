import { apiFetch, qs } from '#core/api.ts';

/** Whether partners may apply, or whether a brand id is free, with the reason when not. */
export interface ApplyAvailability {
  open?: boolean;
  idAvailable?: boolean;
  reason?: string | null;
}

/** The partner's own side of the white-label programme. */
export const myWhiteLabelApi = {
  checkAvailability: (params: { id?: string } = {}) =>
    apiFetch<ApplyAvailability>(`/whitelabel/apply/check${qs(params)}`),
};
