import { outboxAdd } from '#offline/browserDb.ts';
import type { FinishedOrder } from '#offline/finishedOrder.ts';
import { shadowEnqueueOfflineSale } from '#offline/offlineWrites.ts';
import { currentScope } from '#offline/scope.ts';
import { countUnsentSales } from '#offline/unsentSales.ts';

/** What stands in for the backend's answer until the sale is sent. */
export interface QueuedSale {
  orderNo: string;
  code: string;
}

/** The number on the receipt of a sale that has no invoice number of its own yet. */
export const offlineOrderNo = (clientRef: string) => `OFFLINE-${clientRef.slice(-6)}`;

/**
 * Keeps a sale that got no answer, to be sent later under the reference it already carries. Fails
 * when the device can't keep it: the cart must then stay. `scope` is whose sale it was when it was
 * paid: the user may have gone on to another outlet while it was being sent.
 */
export async function queueSale(
  order: FinishedOrder & { clientRef: string },
  total: number,
  scope = currentScope(),
): Promise<QueuedSale> {
  const now = new Date();
  const id = order.clientRef;
  // It is dated when it was sold, not when it arrives.
  const body = { ...order, createdAt: now.toISOString() };
  await outboxAdd({
    id,
    body,
    createdAt: now.getTime(),
    status: 'pending',
    total,
    ...(order.orderNo && { orderNo: order.orderNo }),
    scope,
  });
  void countUnsentSales();
  if (scope === currentScope()) void shadowEnqueueOfflineSale(id, body);
  return { orderNo: order.orderNo || offlineOrderNo(id), code: id };
}
