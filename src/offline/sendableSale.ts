import { engineOrNull } from '#offline/engine.ts';
import { mutationLabel } from '#offline/mutationLabel.ts';
import { currentScope } from '#offline/scope.ts';
import type { SaleOrder } from '#pos/saleOrder.ts';

/** The sale is fine, but a record it names has not reached the backend yet. */
export class SaleWaits extends Error {
  override name = 'SaleWaits';
}

/**
 * The sale with the backend's ids in place of those made on this phone. Fails, like a lost network,
 * while one of its records has not reached the backend: the sale then waits in the queue.
 */
export async function sendableSale(sale: SaleOrder): Promise<SaleOrder> {
  const scope = currentScope();
  const engine = await engineOrNull();
  if (!engine) return sale;
  const prepared = await engine.prepareNow({ id: sale.clientRef ?? '', kind: 'sale.create', payload: sale });
  if ('waitsFor' in prepared) {
    throw new SaleWaits(`Menunggu data ini terkirim dulu: ${mutationLabel(prepared.waitsFor)}`);
  }
  if (currentScope() !== scope) throw new Error('Akun atau outlet berganti sebelum penjualan terkirim');
  return prepared.payload as SaleOrder;
}
