import type { OnlineOrder } from '#online/onlineOrders.ts';
import { orderInvoicePaper } from '#online/orderInvoice.ts';
import { PrintSheet } from '#printing/PrintSheet.tsx';

interface InvoicePaperProps {
  order: OnlineOrder;
  storeName?: string;
  onClose: () => void;
}

/** The same invoice as the store prints it. */
export function InvoicePaper({ order, storeName, onClose }: InvoicePaperProps) {
  return <PrintSheet title="Invoice" paper={orderInvoicePaper(order, storeName, 'id')} onClose={onClose} />;
}
