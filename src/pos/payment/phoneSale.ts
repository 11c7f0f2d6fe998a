import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';
import type { CartItem } from '#pos/cart/cart.ts';
import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { soldAsLeft } from '#pos/cart/saleRef.ts';
import { readHandedCart, storeHandedCart } from '#pos/payment/handedCart.ts';
import type { CreditTerms, SalePayment } from '#pos/payment/payment.ts';
import type { RecordedSale } from '#pos/payment/recordSale.ts';
import {
  buildPaymentResult,
  buildSaleResult,
  type PosPaymentResult,
  type PosSaleResult,
} from '#pos/payment/saleResult.ts';
import { CREDIT_TERMS_KEY, PAYMENT_RESULT_KEY } from '#pos/tabRecords.ts';

/** The terms of a credit sale, for the page that takes its down payment. */
export interface PosCreditHandoff {
  customer: { name: string; phone: string };
  downPayment: number;
  /** What stays to be paid. */
  kreditSisa: number;
  /** "YYYY-MM-DD". */
  kreditDue: string | null;
  kreditNote: string | null;
}

function sampleLine(name: string, price: number, qty: number, initials: string, color: string): CartItem {
  const none = { productId: '', variantId: null, variantLabel: null, imageUrl: null, note: '' };
  return { ...none, lineId: name, name, price, qty, initials, color };
}

/** What a page of the sale shows to somebody who opens it without one. It can't be sold. */
export const SAMPLE_CART: PosCartSnapshot = {
  items: [
    sampleLine('Es Teh Manis', 5000, 2, 'ES', '#FDE68A'),
    sampleLine('Nasi Goreng', 22_000, 1, 'NG', '#FBCFE8'),
  ],
  subtotal: 32_000,
  discount: 2000,
  manualDiscount: 2000,
  campaignDiscount: 0,
  tax: 0,
  taxRate: null,
  taxIncluded: false,
  poReadyDate: null,
  poOrderDate: null,
  total: 30_000,
  orderType: 'dine_in',
  tableId: null,
  tableName: null,
  invoiceNo: 'INV-20260527-001',
  customer: null,
};

const SAMPLE_PAYMENT = { method: 'tunai', amountPaid: 50_000, change: 20_000, orderCode: '' } as const;

export interface HandedSale {
  cart: PosCartSnapshot;
  /** The terms that were chosen for a down payment. */
  credit: PosCreditHandoff | null;
  /** Only an open cart can be paid. */
  state: 'open' | 'sold' | 'sample';
}

export function readHandedSale(): HandedSale {
  const cart = readHandedCart();
  if (!cart) return { cart: SAMPLE_CART, credit: null, state: 'sample' };
  const credit = (cart.dpPayment && readTabRecord<PosCreditHandoff>(CREDIT_TERMS_KEY)) || null;
  const isSold = readTabRecord(PAYMENT_RESULT_KEY) !== undefined || soldAsLeft() !== undefined;
  return { cart, credit, state: isSold ? 'sold' : 'open' };
}

export function creditTerms({ downPayment, kreditDue, kreditNote }: PosCreditHandoff): CreditTerms {
  return { downPayment, dueDate: kreditDue, note: kreditNote };
}

/** Leaves a recorded sale to the receipt page. */
export function keepReceipt(cart: PosCartSnapshot, payment: SalePayment, sale: RecordedSale): void {
  writeTabRecord(PAYMENT_RESULT_KEY, buildPaymentResult(cart, payment, sale));
  storeHandedCart({ ...cart, invoiceNo: sale.invoiceNo });
}

/** The sale that the tab has just recorded, or a sample of one. */
export function readReceipt(): { sale: PosSaleResult; isSample: boolean } {
  const cart = readHandedCart();
  const paid = readTabRecord<PosPaymentResult>(PAYMENT_RESULT_KEY);
  if (cart && paid) return { sale: buildSaleResult(cart, paid), isSample: false };
  const sample = { ...SAMPLE_PAYMENT, paidAt: new Date().toISOString() };
  return { sale: buildSaleResult(SAMPLE_CART, sample), isSample: true };
}
