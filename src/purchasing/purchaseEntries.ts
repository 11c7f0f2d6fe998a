import { linesTotal } from '#core/money.ts';
import type { PurchaseInput } from '#purchasing/purchaseOrders.ts';
import type { LineItem } from '#ui/forms/LineItems.tsx';

/** A line that is being entered; its price is what the shop pays for one. */
export interface PurchaseFormLine extends LineItem {
  kind: 'product' | 'material';
  sourceId: string;
  /** Under its name, such as the article number. */
  detail?: string;
  unit: string;
  price: number;
}

interface PurchaseForm {
  /** Goods taken home at once, or an order to be received later. */
  mode: 'langsung' | 'po';
  payNow: boolean;
  /** The account that was picked to pay; none for the shop's default one. */
  kasId: string;
  date: string;
  dueDate: string;
  supplierId: string;
  notes: string;
  /** Off all lines together, and on top of them. */
  discount: number;
  shipping: number;
  lines: PurchaseFormLine[];
}

export const emptyPurchase = (): PurchaseForm => ({
  mode: 'langsung',
  payNow: true,
  kasId: '',
  date: '',
  dueDate: '',
  supplierId: '',
  notes: '',
  discount: 0,
  shipping: 0,
  lines: [],
});

type Costs = Pick<PurchaseForm, 'lines' | 'discount' | 'shipping'>;

export const purchaseTotal = ({ lines, discount, shipping }: Costs) =>
  Math.max(0, linesTotal(lines) - discount + shipping);

/**
 * The lines at what one really costs, with its share of discount and shipping: together they come to the total. In
 * whole rupiah some cost one more than others. Those are whole lines, as far as it comes out even; three pieces for
 * 100 are two for 33 and one for 34.
 */
export function paidLines(form: Costs): PurchaseFormLine[] {
  const { lines, discount, shipping } = form;
  if (!discount && !shipping) return lines;
  const total = purchaseTotal(form);
  const before = linesTotal(lines);
  const pieces = lines.reduce((sum, { qty }) => sum + qty, 0);
  const paid = lines.map((line) => ({
    ...line,
    price: Math.floor(before > 0 ? (total * line.price) / before : total / pieces),
  }));
  let rest = total - linesTotal(paid);
  // What comes free with the others stays free.
  const shared = paid.filter((_, at) => before === 0 || lines[at]!.price > 0);
  const dearer = new Set<PurchaseFormLine>();
  for (const line of shared.toSorted((one, other) => other.qty - one.qty)) {
    if (line.qty > rest) continue;
    dearer.add(line);
    rest -= line.qty;
  }
  const divided = rest > 0 ? shared.find((line) => !dearer.has(line)) : undefined;
  return paid.flatMap((line) => {
    const next = { ...line, price: line.price + 1 };
    if (line === divided)
      return [
        { ...line, qty: line.qty - rest },
        { ...next, qty: rest },
      ];
    return dearer.has(line) ? next : line;
  });
}

/** `status` says what becomes of an order; goods that were taken home have none. */
export function purchaseInput(
  form: PurchaseForm,
  status: 'draft' | 'ordered',
  kasId: string | undefined,
): PurchaseInput {
  const { mode, payNow, date, dueDate, supplierId, notes } = form;
  return {
    supplierId: supplierId || undefined,
    date,
    dueDate: dueDate || undefined,
    notes: notes || undefined,
    direct: mode === 'langsung',
    status: mode === 'po' ? status : undefined,
    payNow,
    kasId: payNow ? kasId : undefined,
    items: paidLines(form).map(({ kind, sourceId, name, qty, unit, price }) => ({
      ...(kind === 'product' ? { productId: sourceId } : { rawMaterialId: sourceId }),
      name,
      qty,
      unit,
      costPrice: price,
    })),
  };
}
