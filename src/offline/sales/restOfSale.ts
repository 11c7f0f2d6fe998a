import { exactAmount, linesTotal, roundRupiah, toNumber } from '#core/money.ts';
import { type FinishedOrder, unitsIn } from '#offline/sales/finishedOrder.ts';

interface SoldLine {
  name: string;
  qty: number | string;
  productId?: string | null;
}

/** The backend's answer to a sale. */
export interface SaleAnswer {
  items?: readonly SoldLine[];
}

/** Weighed goods leave dust behind their decimals. */
const DUST = 0.001;

/** What of some goods was not sold yet, by name, and what else was sold. */
export function compareWithSold<Line extends { name: string; qty: number }>(
  lines: readonly Line[],
  sold: readonly SoldLine[],
) {
  const left = sold.map((one) => ({ ...one, qty: toNumber(one.qty) }));
  const unsold = lines.flatMap((line) => {
    let missing = line.qty;
    // The backend may put an id behind a name.
    for (const one of left.filter(({ name }) => /^(\s*-|$)/.test(name.replace(line.name, '')))) {
      const taken = Math.min(missing, one.qty);
      one.qty -= taken;
      missing -= taken;
    }
    return missing > DUST ? [{ ...line, qty: exactAmount(missing) }] : [];
  });
  return { unsold, others: left.filter(({ qty }) => qty > DUST) };
}

function unrecorded({ items }: FinishedOrder, recorded: readonly SoldLine[]): FinishedOrder['items'] {
  const { unsold, others } = compareWithSold(items, recorded);
  if (unitsIn(recorded) <= unitsIn(items) - DUST) return unsold;
  // As many were sold: the backend may tell of the same goods by another name, or of a package by its parts.
  const tellsIds = recorded.some(({ productId }) => productId);
  return unsold.filter(({ productId, bundleId }) =>
    productId ? tellsIds && others.every((one) => one.productId !== productId) : !bundleId,
  );
}

/**
 * What the backend lacks of a sale, as a sale of its own. A held bill has one reference at all tills: one of them
 * may have sold it before another added to it.
 */
export function restOfSale(
  order: FinishedOrder,
  { items: recorded = [] }: SaleAnswer,
): FinishedOrder | undefined {
  const items = recorded.length > 0 ? unrecorded(order, recorded) : [];
  if (items.length === 0) return undefined;
  const subtotal = linesTotal(items);
  const share = subtotal / (linesTotal(order.items) || 1);
  const part = (amount = 0) => roundRupiah(amount * share);
  const [discountAmount, voucherDiscount] = [part(order.discountAmount), part(order.voucherDiscount)];
  const taxAmount = part(order.taxAmount);
  const total = subtotal - discountAmount - voucherDiscount + (order.taxIncluded ? 0 : taxAmount);
  return {
    ...order,
    items,
    discountAmount,
    manualDiscount: part(order.manualDiscount),
    campaignDiscount: part(order.campaignDiscount),
    voucherDiscount,
    taxAmount,
    // The way stands in the bill.
    shippingCost: 0,
    amountPaid: Math.min(order.amountPaid ?? 0, exactAmount(total)),
    // Each till sends a rest of its own, however often, once.
    clientRef: `${order.clientRef}_${Date.parse(order.createdAt ?? '')}`,
  };
}
