import { apiFetch, qs } from '#core/api.ts';

/** Whether partners may apply, or whether a brand id is free, with the reason when not. */
interface ApplyAvailability {
  open?: boolean;
  idAvailable?: boolean;
  reason?: string | null;
}

export const APPLY_GATE_KEY = ['whitelabel', 'apply-gate'];

/** Stands alone, as the menu of every screen asks it. */
export const checkAvailability = (params: { id?: string } = {}) =>
  apiFetch<ApplyAvailability>(`/whitelabel/apply/check${qs(params)}`);
