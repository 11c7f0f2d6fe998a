import { asPage, readAllPages } from '#core/allPages.ts';
import { apiFetch, type PagedList, qs, recordPath } from '#core/api.ts';
import { addDays, localDayOf } from '#core/dates.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import { cleanItemName, type OrderRecord, ordersApi } from '#sales/orders.ts';

/** Goods that a customer brought back, and the money given for them. */
export interface SalesReturn {
  id: string;
  /** The sale that the goods came from. */
  transactionId: string;
  reason: string | null;
  /** "completed", or anything else while the money is still to be given. */
  status: string;
  /** The money that the customer got back. */
  totalRefund: number;
  /** What the goods took off the customer's debt instead. */
  debtReduction?: number;
  createdAt: string;
  /** Only a single return has them. */
  items?: ReturnedItem[];
}

interface ReturnedItem {
  id: string;
  productId: string;
  variantId?: string | null;
  qty: number;
  price: number;
}

interface SalesReturnFilters {
  status?: string;
  sort?: string;
  /** Days as "YYYY-MM-DD", both included. */
  startDate?: string;
  endDate?: string;
}

export interface SalesReturnInput {
  transactionId: string;
  reason?: string;
  items: Pick<ReturnedItem, 'productId' | 'variantId' | 'qty' | 'price'>[];
}

export const RETURNS_KEY = ['returns'];

export const returnsApi = {
  list: async (params: SalesReturnFilters & { page?: number; limit?: number } = {}) =>
    asPage(await apiFetch<SalesReturn[] | PagedList<SalesReturn>>(`/returns${qs({ ...params })}`)),
  get: (id: string) => apiFetch<SalesReturn>(recordPath('/returns', id)),
  create: (body: SalesReturnInput) => sendOnce<SalesReturn>('POST', '/returns', body),
  /** Takes a whole sale back: the goods into stock, the money out of cash. */
  refundFull: (body: { transactionId: string }) => sendOnce('POST', '/returns/full', body),
};

/** Every return that matches. There are few beside the sales, and their sums need them all. */
export const readReturns = (filters: SalesReturnFilters) =>
  readAllPages((page) => returnsApi.list({ ...filters, page, limit: 500 }));

interface ReturnableLine {
  id: string;
  productId: string;
  /** Only where the sale has the product on several lines. */
  variantId?: string;
  name: string;
  price: number;
  /** How many the customer still has. */
  maxQty: number;
}

/** What of a sale can still come back. Bundles, typed items and digital products can't be told apart from others. */
export function returnableLines(order: OrderRecord, earlier: SalesReturn[]): ReturnableLine[] {
  const items = order.items ?? [];
  const isOnSeveral = (productId: string) => items.filter((one) => one.productId === productId).length > 1;
  const lines = items.flatMap(({ id, productId, variantId, name, price, qty, ppob }) => {
    if (!productId || ppob) return [];
    const variant = variantId && isOnSeveral(productId) ? { variantId } : {};
    return [{ id, productId, ...variant, name: cleanItemName(name), price, maxQty: qty }];
  });
  for (const item of earlier.flatMap(({ items = [] }) => items)) {
    let { qty } = item;
    // A product may stand on several lines, one for each variant: where it isn't named, its price tells them apart.
    const same = lines.filter(
      ({ productId, variantId }) =>
        productId === item.productId && (!item.variantId || !variantId || variantId === item.variantId),
    );
    for (const line of same.toSorted((a, b) => distance(a, item) - distance(b, item))) {
      const taken = Math.min(line.maxQty, qty);
      line.maxQty -= taken;
      qty -= taken;
    }
  }
  return lines;
}

const distance = (line: { price: number }, item: { price: number }) => Math.abs(line.price - item.price);

interface Returnable {
  lines: ReturnableLine[];
  /** The sale also has lines, such as packages, that only a refund of the whole sale gives back. */
  hasOthers: boolean;
}

/** Reads a sale together with what was given back of it. */
export async function readReturnable(orderId: string): Promise<Returnable> {
  const order = await ordersApi.get(orderId);
  // Early in the shop's morning a backend in another time zone still has the day before.
  const since = await readReturns({ startDate: addDays(localDayOf(order.createdAt), -1) });
  const earlier = since.filter(({ transactionId }) => transactionId === orderId);
  const lines = returnableLines(
    order,
    await Promise.all(earlier.map((one) => (one.items ? one : returnsApi.get(one.id)))),
  );
  return { lines, hasOthers: lines.length < (order.items?.length ?? 0) };
}
