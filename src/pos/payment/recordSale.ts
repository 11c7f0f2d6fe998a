import { ApiError } from '#core/api.ts';
import { toNumberOrNull } from '#core/money.ts';
import { resolvePendingClientRef } from '#offline/clientRefs.ts';
import { queueSale } from '#offline/queueSale.ts';
import { currentScope } from '#offline/scope.ts';
import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { endLiveSale } from '#pos/cart/liveCart.ts';
import { type SalePayment, settlePayment } from '#pos/payment/payment.ts';
import { type PosOrder, type PpobTransaction, posApi } from '#pos/posApi.ts';
import { lowerCachedStock } from '#pos/products/cachedStock.ts';
import { buildSaleOrder, saleOrderKey } from '#pos/saleOrder.ts';
import { PENDING_REF_KEY } from '#pos/tabRecords.ts';

export interface RecordedSale {
  /** The number on the receipt. */
  invoiceNo: string;
  /** Absent while the sale waits for the network. */
  orderId?: string;
  /** The backend's code, or the reference under which the sale waits. */
  orderCode: string;
  /** How the purchase of the digital product stands. */
  ppob: PpobTransaction | null;
  /** What a failed digital product gives back to the customer. */
  refundedAmount?: number;
  isQueued: boolean;
}

/** A digital product is bought while the customer waits, so its sale can't be queued. */
export class PpobNeedsNetwork extends Error {
  override name = 'PpobNeedsNetwork';
}

function fromAnswer(order: PosOrder, cart: PosCartSnapshot): RecordedSale {
  const { refundedAmount } = order;
  return {
    invoiceNo: order.orderNo || cart.invoiceNo || order.code,
    orderId: order.id,
    orderCode: order.code,
    ppob: order.ppob ?? null,
    refundedAmount: toNumberOrNull(refundedAmount) ?? undefined,
    isQueued: false,
  };
}

/**
 * Records a sale, or queues it when no answer comes. Fails with the backend's refusal, or when the
 * device can't keep the sale: the cart must then stay, and paying it again is still the same sale,
 * also after a reload. `keep` stores what the next page needs, before the cart is let go.
 */
export async function recordSale(
  cart: PosCartSnapshot,
  payment: SalePayment,
  keep?: (sale: RecordedSale) => void,
): Promise<RecordedSale> {
  const order = buildSaleOrder(cart, payment);
  const scope = currentScope();
  const clientRef = resolvePendingClientRef(PENDING_REF_KEY, `${scope} ${saleOrderKey(order)}`);
  const sale = { ...order, clientRef };
  const recorded = await posApi.createOrder(sale).then(
    (answer) => fromAnswer(answer, cart),
    async (failure): Promise<RecordedSale> => {
      if (failure instanceof ApiError) throw failure;
      if (cart.items.some((line) => line.ppob)) throw new PpobNeedsNetwork();
      const queued = await queueSale(sale, settlePayment(cart.total, payment).due, scope);
      void lowerCachedStock(cart.items);
      return { invoiceNo: queued.orderNo, orderCode: queued.code, ppob: null, isQueued: true };
    },
  );
  keep?.(recorded);
  endLiveSale();
  return recorded;
}
