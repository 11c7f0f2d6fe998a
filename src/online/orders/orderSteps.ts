import { awaitsShippingBill, isPaid, leftToRefund, type OnlineOrder } from '#online/orders/onlineOrders.ts';

export type OrderStep =
  'confirm' | 'reject' | 'cancel' | 'ship' | 'refund' | 'complete' | 'repickup' | 'cancelShipping';

/** What the store can do with an order as it stands, the next step first. */
export function stepsOf(order: OnlineOrder): OrderStep[] {
  const { status, confirmedAt, komshipOrderNo, trackingNumber } = order;
  const ship: OrderStep[] = awaitsShippingBill(order) ? [] : ['ship'];
  const refund: OrderStep[] = leftToRefund(order) > 0 ? ['refund'] : [];
  const refundPaid = confirmedAt ? refund : [];
  switch (status) {
    case 'menunggu_bayar':
    case 'menunggu_konfirmasi':
      return ['confirm', 'reject', 'cancel'];
    case 'dikonfirmasi':
      return [...ship, ...refundPaid, 'cancel'];
    case 'diproses':
      return [...ship, ...refundPaid];
    case 'dikirim':
      return [
        ...(komshipOrderNo && !trackingNumber ? ['repickup' as const] : []),
        'complete',
        // Who refuses a parcel at the door has paid nothing: only its goods come back.
        ...(isPaid(order) ? refund : ['cancel' as const]),
        ...(komshipOrderNo ? ['cancelShipping' as const] : []),
      ];
    case 'selesai':
      return refund;
    default:
      return [];
  }
}

const WITHOUT_BILL = ['menunggu_bayar', 'menunggu_konfirmasi', 'batal', 'refunded'];

/** Whether the shipping is billed by itself by now: the goods are paid first, and by a proof of their own. */
export const hasShippingBill = ({ shippingPending, status }: OnlineOrder) =>
  shippingPending === true && !WITHOUT_BILL.includes(status);
