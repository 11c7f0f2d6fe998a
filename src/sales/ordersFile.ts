import { csvFile } from '#core/csv.ts';
import { todayLocal } from '#core/dates.ts';
import { type Lang, type TextDictionary, translate } from '#core/lang.tsx';
import { roundRupiah, toNumber } from '#core/money.ts';
import { type OrderRecord, orderNumber, paymentLabel } from '#sales/orders.ts';
import { downloadFile } from '#ui/downloadFile.ts';

const TEXTS = {
  id: {
    noTrx: 'No. TRX',
    waktu: 'Waktu',
    subtotal: 'Subtotal',
    diskon: 'Diskon',
    pajak: 'Pajak',
    total: 'Total',
    pembayaran: 'Pembayaran',
    status: 'Status',
    voucher: 'Voucher',
    ongkir: 'Ongkir',
    dikembalikan: 'Dikembalikan',
    noStruk: 'No. Struk',
    st_completed: 'Selesai',
    st_voided: 'Batal',
    st_refunded: 'Refund',
  },
  en: {
    noTrx: 'TRX No.',
    waktu: 'Time',
    diskon: 'Discount',
    pajak: 'Tax',
    pembayaran: 'Payment',
    ongkir: 'Shipping',
    dikembalikan: 'Returned',
    noStruk: 'Receipt No.',
    st_completed: 'Done',
    st_voided: 'Void',
  },
} satisfies TextDictionary;

const HEADS = [
  ...(['noTrx', 'waktu', 'subtotal', 'diskon', 'pajak', 'total', 'pembayaran', 'status'] as const),
  // What the total also holds, and what of it came back: without them the file doesn't add up.
  ...(['voucher', 'ongkir', 'dikembalikan'] as const),
  // What the customer and the list call the sale.
  'noStruk' as const,
];

/** As on the receipt. Weighed goods come to 5806.555, which an Indonesian spreadsheet takes for millions. */
const wholeRupiah = (amount: unknown) => roundRupiah(toNumber(amount));

function rowOf(order: OrderRecord, lang: Lang): unknown[] {
  const known = Object.hasOwn(TEXTS.id, `st_${order.status}`);
  return [
    order.code,
    new Date(order.createdAt).toLocaleString('id-ID'),
    ...[order.subtotal, order.discountAmount, order.taxAmount, order.total].map(wholeRupiah),
    paymentLabel(order).label,
    known ? translate(TEXTS, lang, `st_${order.status}`) : order.status,
    ...[order.voucherDiscount, order.shippingCost, order.refundedAmount].map(wholeRupiah),
    orderNumber(order),
  ];
}

/** Offers the sales as a file for a spreadsheet. */
export function exportOrdersCsv(orders: OrderRecord[], lang: Lang): void {
  const heads = HEADS.map((head) => translate(TEXTS, lang, head));
  downloadFile(
    `transaksi-${todayLocal()}.csv`,
    csvFile([heads, ...orders.map((order) => rowOf(order, lang))]),
  );
}
