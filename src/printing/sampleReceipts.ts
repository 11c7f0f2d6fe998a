import { type Brand, brandAppName } from '#core/brand.ts';
import { formatDate } from '#core/dates.ts';
import type { Lang } from '#core/lang.tsx';
import type { ReceiptData } from '#printing/receiptData.ts';

const issuedBy = (brand: Brand) => ({ storeName: brand.name, poweredBy: brandAppName(brand) });

const HEADER_LINES = ['Jl. Melati No. 12, Yogyakarta', '0812345678'];

/** A made-up shop for the head of the receipt that the printer page prints as a test. */
export const SAMPLE_SHOP = { storeName: 'Toko Melati', headerLines: HEADER_LINES };

export const webTestReceipt = (brand: Brand): ReceiptData => ({
  ...issuedBy(brand),
  headerLines: HEADER_LINES,
  outletName: 'Outlet Pusat',
  cashier: 'Kasir',
  invoiceNo: 'TEST-0001',
  dateStr: '21 Juni 2026',
  timeStr: '21.30',
  orderType: 'Dine In',
  items: [
    { name: 'Keripik Singkong', qty: 1, price: 11_000 },
    { name: 'Kopi Susu - S / Merah', qty: 2, price: 12_000 },
  ],
  subtotal: 35_000,
  discount: 0,
  total: 35_000,
  paymentMethod: 'Tunai / Cash',
  amountPaid: 50_000,
  change: 15_000,
  footer: 'Terima kasih sudah berbelanja!',
});

/** Short, since every try costs paper; the lines across it show whether the paper width is right. */
export function phoneTestReceipt(lang: Lang, brand: Brand): ReceiptData {
  const now = new Date();
  return {
    ...issuedBy(brand),
    invoiceNo: 'TEST-PRINT',
    dateStr: formatDate(now, 'id', 'fullMonth', 'numeric'),
    timeStr: formatDate(now, 'id', 'time'),
    cashier: '–',
    items: [{ name: 'Test Print', qty: 1, price: 0 }],
    subtotal: 0,
    discount: 0,
    total: 0,
    paymentMethod: '–',
    footer: lang === 'en' ? 'Printer is ready!' : 'Printer siap digunakan!',
  };
}
