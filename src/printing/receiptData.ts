import { formatDate } from '#core/dates.ts';
import { roundRupiah, toNumber } from '#core/money.ts';

/** Which optional parts a store prints. Only a flag that is exactly `false` hides its part. */
export interface ReceiptShow {
  logo?: boolean;
  noStruk?: boolean;
  kasir?: boolean;
  outlet?: boolean;
  diskon?: boolean;
  pajak?: boolean;
  qr?: boolean;
  customerPhone?: boolean;
  customerAddress?: boolean;
}

export interface ReceiptItem {
  name: string;
  qty: number;
  /** Unit price. */
  price: number;
  note?: string;
}

/** One sale, or one unpaid bill, ready to print: texts are formatted, amounts are rupiah. */
export interface ReceiptData {
  kind?: 'receipt' | 'bill';
  show?: ReceiptShow | null;
  storeName: string;
  headerLines?: string[];
  logoUrl?: string;
  poweredBy?: string;
  invoiceNo: string;
  dateStr: string;
  timeStr: string;
  orderType?: string;
  /** "YYYY-MM-DD", when a pre-order is to be fetched. */
  readyDate?: string | null;
  customerName?: string;
  customerPhone?: string;
  customerAddress?: string;
  recipientName?: string;
  recipientPhone?: string;
  shippingAddress?: string;
  courierName?: string;
  outletName?: string;
  cashier?: string;
  items: ReceiptItem[];
  subtotal: number;
  discount: number;
  voucherDiscount?: number;
  tax?: number;
  /** Percent; the backend also sends it as text ("11.00"). */
  taxRate?: number | string | null;
  /** True when the prices already contain the tax: it then adds nothing to the total. */
  taxIncluded?: boolean;
  shippingCost?: number;
  total: number;
  paymentMethod?: string | null;
  amountPaid?: number | null;
  change?: number | null;
  /** What a credit sale leaves open. */
  remainingDebt?: number;
  /** "YYYY-MM-DD", for the remaining debt. */
  dueDate?: string | null;
  /** What has come back of the total since the sale. */
  returned?: number;
  /** Of a sale that was taken back whole: its receipt must not pass for one that stands. */
  takenBack?: 'BATAL' | 'REFUND';
  footer?: string;
}

/** The receipt part of the store's settings. */
export interface ReceiptSettings {
  receiptHeader: string | null;
  receiptFooter: string | null;
  receiptShow: ReceiptShow;
}

export const DEFAULT_RECEIPT_SHOW: Required<ReceiptShow> = {
  logo: true,
  noStruk: true,
  kasir: true,
  outlet: true,
  diskon: true,
  pajak: false,
  qr: false,
  customerPhone: true,
  customerAddress: true,
};

export function rcVisible(show: ReceiptShow | null | undefined, key: keyof ReceiptShow): boolean {
  return show?.[key] !== false;
}

export function taxLabel(
  { taxRate, taxIncluded }: Pick<ReceiptData, 'taxRate' | 'taxIncluded'>,
  tax = taxIncluded ? 'Termasuk PPN' : 'PPN',
): string {
  if (taxRate == null) return tax;
  const rate = Number(taxRate);
  return `${tax} ${Number.isInteger(rate) ? rate : rate.toFixed(2)}%`;
}

/** "Rp 15.000". Grouped by hand: old web views lack the Indonesian number format. */
export function receiptMoney(amount: unknown): string {
  return `Rp ${String(roundRupiah(toNumber(amount))).replace(/\B(?=(\d{3})+$)/g, '.')}`;
}

/** "1,255": beside prices such as "Rp 17.333", a point would make thousands of it. */
export const receiptQty = (qty: number | string) => String(qty).replace('.', ',');

/** The sum of the quantities, without the binary dust of 0.1 + 0.2. */
export function itemCount(receipt: Pick<ReceiptData, 'items'>): string {
  const sum = receipt.items.reduce((count, item) => count + item.qty, 0);
  return receiptQty(Math.round(sum * 1000) / 1000);
}

/** A label and its amount. */
type ReceiptRow = [string, string];

/** What the total is made of, as receipts and dot-matrix invoices list it. */
export function sumRows(receipt: ReceiptData): ReceiptRow[] {
  const { discount, voucherDiscount = 0, tax = 0, shippingCost = 0 } = receipt;
  const showsDiscounts = rcVisible(receipt.show, 'diskon');
  const rows: ReceiptRow[] = [[`Subtotal (${itemCount(receipt)} item)`, receiptMoney(receipt.subtotal)]];
  if (discount > 0 && showsDiscounts) rows.push(['Diskon', `-${receiptMoney(discount)}`]);
  if (voucherDiscount > 0 && showsDiscounts) rows.push(['Voucher', `-${receiptMoney(voucherDiscount)}`]);
  if (tax > 0) rows.push([taxLabel(receipt), receiptMoney(tax)]);
  if (shippingCost > 0) rows.push(['Ongkir', receiptMoney(shippingCost)]);
  return rows;
}

/** How it was paid. */
export function paymentRows(receipt: ReceiptData): ReceiptRow[] {
  const { paymentMethod, amountPaid, change, returned = 0, remainingDebt = 0, dueDate } = receipt;
  const rows: ReceiptRow[] = [['Metode', paymentMethod ?? '-']];
  if (amountPaid !== undefined) rows.push(['Dibayar', receiptMoney(amountPaid)]);
  if (change !== undefined) rows.push(['Kembalian', receiptMoney(change)]);
  if (returned > 0) rows.push(['Diretur', `-${receiptMoney(returned)}`]);
  if (remainingDebt > 0) {
    rows.push(['Sisa Hutang', receiptMoney(remainingDebt)]);
    if (dueDate) rows.push(['Jatuh Tempo', formatDate(dueDate)]);
  }
  return rows;
}

export const readyDay = ({ readyDate }: Pick<ReceiptData, 'readyDate'>) =>
  readyDate ? formatDate(readyDate) : undefined;

export function printedHeaderLines(receipt: Pick<ReceiptData, 'headerLines'>): string[] {
  return (receipt.headerLines ?? []).map((line) => line.trim()).filter((line) => line !== '');
}
