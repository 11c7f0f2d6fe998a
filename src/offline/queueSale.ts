import { outboxAdd } from '#offline/browserDb.ts';
import { shadowEnqueueOfflineSale } from '#offline/offlineWrites.ts';
import type { SaleOrder } from '#pos/saleOrder.ts';

/** What stands in for the backend's answer until the sale is sent. */
export interface QueuedSale {
  orderNo: string;
  code: string;
}

/** The number on the receipt of a sale that has no invoice number of its own yet. */
export const offlineOrderNo = (clientRef: string) => `OFFLINE-${clientRef.slice(-6)}`;

/**
 * Keeps a sale that got no answer, to be sent later under the reference it already carries. Fails
 * when the device can't keep it: the cart must then stay.
 */
export async function queueSale(
  order: SaleOrder & { clientRef: string },
  total: number,
): Promise<QueuedSale> {
  const now = new Date();
  const body = { ...order, createdAt: now.toISOString() };
  const id = order.clientRef;
  await outboxAdd({
    id,
    body,
    createdAt: now.getTime(),
    status: 'pending',
    total,
    ...(order.orderNo && { orderNo: order.orderNo }),
  });
  void shadowEnqueueOfflineSale(id, body);
  return { orderNo: order.orderNo || offlineOrderNo(id), code: id };
}
