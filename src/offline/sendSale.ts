import { engineOrNull } from '#offline/engine.ts';
import type { FinishedOrder } from '#offline/finishedOrder.ts';
import { mutationLabel } from '#offline/mutationLabel.ts';
import { OFFLINE_EVENTS } from '#offline/offlineRecords.ts';
import { currentScope } from '#offline/scope.ts';
import { sendAsOwner } from '#offline/sendAsOwner.ts';

/** The sale is fine, but a record it names has not reached the backend yet. */
export class SaleWaits extends Error {
  override name = 'SaleWaits';
}

/** Records a sale. An `ApiError` means that it was refused; after any other failure it can be queued. */
export async function sendSale<Answer>(order: FinishedOrder): Promise<Answer> {
  const body = await withServerIds(order);
  // A digital product is bought while we wait, and can't be queued.
  const isPatient = order.items.some((line) => line.ppobProductId);
  return sendAsOwner<Answer>('POST', OFFLINE_EVENTS['sale.create'].path, body, { isPatient });
}

/** Fails, like a lost network, while a record of the sale has not reached the backend. */
async function withServerIds(order: FinishedOrder): Promise<unknown> {
  const scope = currentScope();
  const engine = await engineOrNull();
  if (!engine) return order;
  const prepared = await engine.prepareNow({
    id: order.clientRef ?? '',
    kind: 'sale.create',
    payload: order,
  });
  if ('waitsFor' in prepared) {
    throw new SaleWaits(`Menunggu data ini terkirim dulu: ${mutationLabel(prepared.waitsFor)}`);
  }
  if (currentScope() !== scope) throw new Error('Akun atau outlet berganti sebelum penjualan terkirim');
  return prepared.payload;
}
