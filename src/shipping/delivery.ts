import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';

export type DeliveryStatus = 'menunggu' | 'ditugaskan' | 'diambil' | 'selesai' | 'gagal';

/** An order, of the cashier or the online shop, while one of the store's couriers brings it. */
export interface DeliveryTask {
  /** The order's. */
  id: string;
  /** `orderNumber` gives what people call it. */
  orderNo?: string;
  code: string;
  /** "online" for an order of the online shop, anything else for a sale of the cashier. */
  channel: string;
  recipientName?: string;
  recipientPhone?: string;
  shippingAddress?: string;
  /** "cod": the courier collects the total at the door. */
  payment: string;
  /** Rupiah. */
  total: number;
  items: { qty: number; name: string }[];
  /** The buyer's. */
  notes?: string | null;
  deliveryStatus: DeliveryStatus;
  /** Why it could not be delivered, in the courier's words. */
  deliveryNote?: string | null;
  /** Orders that were given out together are one trip. */
  deliveryBatchId?: string | null;
  /** Who had it last. */
  courierUser?: { name: string };
  deliveredAt?: string | null;
  deliveryFailedAt?: string | null;
}

/** One of the store's people who deliver. */
export interface DispatchCourier {
  id: string;
  name: string;
  vehicle?: string | null;
  /** Only the queue tells it. */
  onDuty?: boolean;
  activeTasks: number;
}

/** Each list may be missing. */
export interface DispatchQueue {
  unassigned?: DeliveryTask[];
  failed?: DeliveryTask[];
  couriers?: DispatchCourier[];
}

export interface CourierRecapRow {
  courierUserId: string;
  name: string;
  selesai: number;
  gagal: number;
  total: number;
}

/** Days, "YYYY-MM-DD"; empty for an open end. */
export interface DeliveryDays {
  from: string;
  to: string;
}

export const deliveryApi = {
  queue: () => apiFetch<DispatchQueue>('/delivery/queue'),
  couriersOnDuty: () => apiFetch<DispatchCourier[]>('/delivery/couriers'),
  history: (params: DeliveryDays & { courierUserId: string; page: number }) =>
    apiFetch<PagedList<DeliveryTask>>(`/delivery/history${qs({ ...params })}`),
  recap: (days: DeliveryDays) => apiFetch<{ rows: CourierRecapRow[] }>(`/delivery/recap${qs({ ...days })}`),
  assign: (id: string, courierUserId: string) =>
    apiSend('PUT', `${recordPath('/delivery', id)}/assign`, { courierUserId }),
  /** Gives several orders to one courier as one trip. */
  assignBatch: (transactionIds: string[], courierUserId: string) =>
    apiSend<{ count: number }>('POST', '/delivery/batch', { transactionIds, courierUserId }),
  cancel: (id: string) => apiSend('PUT', `${recordPath('/delivery', id)}/cancel`),
};

/** A courier among others to choose from: "Budi · motor (2 aktif)". */
export const courierChoice = ({ name, vehicle, activeTasks }: DispatchCourier) =>
  `${name}${vehicle ? ` · ${vehicle}` : ''} (${activeTasks} aktif)`;
