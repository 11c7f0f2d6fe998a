import { apiFetch, apiSend } from '#core/api.ts';

/** A way of delivery that the online shop may offer. */
export interface Expedition {
  id: string;
  name: string;
  abbr: string;
  /** Colours of its badge. */
  bg?: string | null;
  color?: string | null;
  /** "store" for the store's own services. */
  type: 'national' | 'store';
  isEnabled: boolean;
  services: { id: string; name: string }[];
}

/** The row that stands for all of the store's own couriers. */
export const OWN_COURIERS = 'TKO';

export const EXPEDITIONS_KEY = ['expeditions'];

export const expeditionsApi = {
  list: () => apiFetch<Expedition[]>('/expeditions'),
  toggle: (id: string) => apiSend('PUT', `/expeditions/${encodeURIComponent(id)}/toggle`),
};
