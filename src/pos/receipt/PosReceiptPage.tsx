import { useQuery } from '@tanstack/react-query';
import { toNumber, toNumberOrNull } from '#core/money.ts';
import { forgetHandedCart } from '#pos/payment/handedCart.ts';
import { SaleReceiptStep } from '#pos/payment/paymentParts.ts';
import { readReceipt } from '#pos/payment/phoneSale.ts';
import type { PosSaleResult } from '#pos/payment/saleResult.ts';
import { useHandedOff } from '#pos/payment/useHandedOff.ts';
import { useSaleSteps } from '#pos/payment/useSaleSteps.ts';
import { type PosOrder, posApi } from '#pos/posApi.ts';
import { ppobOf } from '#pos/ppob/usePosPpobLive.ts';
import { SampleNotice } from '#pos/receipt/SampleNotice.tsx';
import type { ReceiptLine } from '#pos/receipt/saleReceipt.ts';

/** A customer waits for the paper: after this long it says what the cart said. */
const LONGEST_WAIT_MS = 3000;

async function readOrder(id: string): Promise<PosOrder | null> {
  const tooLate = new Promise<null>((resolve) => setTimeout(resolve, LONGEST_WAIT_MS, null));
  return Promise.race([posApi.getOrder(id), tooLate]);
}

/** The lines as the backend recorded them; what was noted on them stands in the cart alone. */
const recordedLines = (sold: ReceiptLine[], recorded: NonNullable<PosOrder['items']>): ReceiptLine[] =>
  recorded.map((item, place) => {
    const destination = 'ppobDestination' in item && item.ppobDestination;
    return {
      name: item.name,
      price: toNumber(item.price),
      qty: toNumber(item.qty),
      // Two lines may have one name.
      note: ([sold[place], ...sold].find((line) => line?.name === item.name) ?? sold[place])?.note,
      ppob: destination ? { destination } : undefined,
    };
  });

/** The number, the goods, the amounts and the digital product as they stand in the shop's books by now. */
function asRecorded(sale: PosSaleResult, order: PosOrder): PosSaleResult {
  // What else went back since then is money that the cashier has given already.
  const failedAtOnce = sale.ppob?.status === 'failed';
  return {
    ...sale,
    invoiceNo: order.orderNo || sale.invoiceNo,
    items: order.items?.length ? recordedLines(sale.items, order.items) : sale.items,
    subtotal: toNumberOrNull(order.subtotal) ?? sale.subtotal,
    discountAmount: toNumberOrNull(order.discountAmount) ?? sale.discountAmount,
    taxAmount: toNumberOrNull(order.taxAmount) ?? sale.taxAmount,
    taxRate: toNumberOrNull(order.taxRate) ?? sale.taxRate,
    shippingCost: toNumberOrNull(order.shippingCost) ?? sale.shippingCost,
    courierName: order.courierName || sale.courierName,
    recipientName: order.recipientName || sale.recipientName,
    recipientPhone: order.recipientPhone || sale.recipientPhone,
    shippingAddress: order.shippingAddress || sale.shippingAddress,
    total: toNumberOrNull(order.total) ?? sale.total,
    ppob: ppobOf(order) ?? sale.ppob,
    refundedAmount: failedAtOnce ? sale.refundedAmount : (toNumberOrNull(order.refundedAmount) ?? undefined),
  };
}

/** The receipt of the sale that the phone's pages have just recorded. */
export default function PosReceiptPage() {
  const steps = useSaleSteps();
  const found = useHandedOff(readReceipt);
  const { orderId = '' } = found?.sale ?? {};
  const { data: order, isLoading } = useQuery({
    queryKey: ['pos', 'receipt', orderId],
    queryFn: () => readOrder(orderId),
    enabled: orderId !== '',
    retry: false,
    staleTime: Number.POSITIVE_INFINITY,
    // Who comes back from setting up the printer sees what has happened since.
    gcTime: 0,
  });

  function startNextTransaction() {
    forgetHandedCart();
    steps.toCashier();
  }

  if (!found) return <main className="h-dvh bg-surface-muted" />;
  return (
    <main className="flex h-dvh flex-col bg-surface-muted print:h-auto">
      {found.isSample && <SampleNotice />}
      <SaleReceiptStep
        isPage
        result={order ? asRecorded(found.sale, order) : found.sale}
        isWaiting={found.isSample || isLoading}
        onNewTransaction={startNextTransaction}
      />
    </main>
  );
}
