import { apiFetch } from '#core/api.ts';

/** One of the store's people who deliver, at work now. */
export interface OnDutyCourier {
  id: string;
  name: string;
  vehicle?: string | null;
  activeTasks: number;
}

export const deliveryApi = {
  couriersOnDuty: () => apiFetch<OnDutyCourier[]>('/delivery/couriers'),
};
