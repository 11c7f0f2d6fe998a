import { asPage } from '#core/allPages.ts';
import { apiFetch, type PagedList, qs, recordPath } from '#core/api.ts';
import { formatNumber, unbroken } from '#core/format.ts';
import { exactAmount } from '#core/money.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import type { PurchaseOrder } from '#purchasing/purchaseOrders.ts';

/** What becomes of the value: off the debt, back into cash, or other goods for it. */
export type Settlement = 'hutang' | 'kas' | 'tukar';

/** Goods that went back to their supplier. */
export interface PurchaseReturn {
  id: string;
  code: string;
  createdAt: string;
  /** With its part of the tax; may have two decimals. */
  total: number;
  taxAmount: number;
  settlement: Settlement;
  reason: string | null;
  purchaseOrder?: Pick<PurchaseOrder, 'code' | 'orderNo' | 'supplier'> | null;
  outlet?: { name?: string } | null;
  createdBy?: { name?: string } | null;
  items: { purchaseOrderItemId: string; name: string; qty: number; costPrice: number; subtotal: number }[];
}

/** What of a purchase can still go back. */
export interface ReturnableLines {
  items: {
    purchaseOrderItemId: string;
    name: string;
    unit: string;
    costPrice: number;
    returnableQty: number;
  }[];
  /** The purchase's tax, and what earlier returns took of it. */
  tax: { amount: number; base: number; returnedSubtotal: number; returnedTax: number };
  /** What the shop owes for the purchase. */
  hutang: { status: string; remaining: number } | null;
}

interface PurchaseReturnInput {
  purchaseOrderId: string;
  items: { purchaseOrderItemId: string; qty: number }[];
  settlement: Settlement;
  /** Gets the money. */
  kasId?: string;
  reason?: string;
}

export interface PurchaseReturnFilters {
  search?: string;
  sort?: string;
  /** Days as "YYYY-MM-DD", both included. */
  startDate?: string;
  endDate?: string;
}

export const PURCHASE_RETURNS_KEY = ['purchase-returns'];

export const purchaseReturnsApi = {
  list: async (params: PurchaseReturnFilters & { page?: number; limit?: number } = {}) =>
    asPage(
      await apiFetch<PurchaseReturn[] | PagedList<PurchaseReturn>>(`/purchase-returns${qs({ ...params })}`),
    ),
  get: (id: string) => apiFetch<PurchaseReturn>(recordPath('/purchase-returns', id)),
  returnable: (purchaseOrderId: string) =>
    apiFetch<ReturnableLines>(
      `${recordPath('/purchase-returns/purchase-order', purchaseOrderId)}/returnable`,
    ),
  create: (body: PurchaseReturnInput) => sendOnce<PurchaseReturn>('POST', '/purchase-returns', body),
};

/** What people call the purchase that the goods came from. */
export const purchaseNameOf = ({ purchaseOrder }: PurchaseReturn) =>
  purchaseOrder?.orderNo || purchaseOrder?.code || '–';

/** An amount with the hundredths that its share of the tax may have. */
export const formatReturned = (amount: number) => unbroken(`Rp ${formatNumber(amount, 2)}`);

/** To the hundredth, halves upward. */
const toCents = (amount: number) => Math.round(exactAmount(amount * 100)) / 100;

/** What a return comes to. The tax shares of several returns add up to that of all their goods together. */
export function returnTotals({ items, tax }: ReturnableLines, chosen: Record<string, number>) {
  const subtotal = items.reduce(
    (sum, { purchaseOrderItemId, costPrice }) =>
      sum + toCents((chosen[purchaseOrderItemId] ?? 0) * costPrice),
    0,
  );
  const taxed = tax.amount > 0 && tax.base > 0;
  const share = toCents(((tax.returnedSubtotal + subtotal) * tax.amount) / tax.base);
  const taxAmount = taxed ? toCents(share - tax.returnedTax) : 0;
  return { subtotal, tax: taxAmount, total: toCents(subtotal + taxAmount) };
}

/** Why a return can't come off the debt; nothing when it can. */
export function debtProblem(
  { hutang }: ReturnableLines,
  total: number,
): 'noHutang' | 'hutangLunas' | 'hutangKurang' | undefined {
  if (!hutang) return 'noHutang';
  if (hutang.status === 'paid') return 'hutangLunas';
  return hutang.remaining < total ? 'hutangKurang' : undefined;
}

export const hasOpenDebt = ({ hutang }: ReturnableLines) =>
  hutang !== null && hutang.status !== 'paid' && hutang.remaining > 0;
