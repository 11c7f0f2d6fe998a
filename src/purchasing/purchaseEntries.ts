import { todayLocal } from '#core/dates.ts';
import type { PurchaseInput } from '#purchasing/purchaseOrders.ts';
import { type LineItem, linesTotal } from '#ui/forms/LineItems.tsx';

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
  date: todayLocal(),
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
 * whole rupiah three pieces for 100 are two for 33 and one for 34.
 */
export function paidLines(form: Costs): PurchaseFormLine[] {
  const { lines, discount, shipping } = form;
  if (!discount && !shipping) return lines;
  const total = purchaseTotal(form);
  const isFree = linesTotal(lines) === 0;
  const weightOf = ({ price, qty }: PurchaseFormLine) => (isFree ? qty : price * qty);
  const whole = lines.reduce((sum, line) => sum + weightOf(line), 0);
  let weight = 0;
  let shared = 0;
  return lines.flatMap((line) => {
    weight += weightOf(line);
    const amount = Math.round((total * weight) / whole) - shared;
    shared += amount;
    const price = Math.floor(amount / line.qty);
    const dearer = amount - price * line.qty;
    return [
      { ...line, price, qty: line.qty - dearer },
      { ...line, price: price + 1, qty: dearer },
    ].filter(({ qty }) => qty > 0);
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
    date: date || todayLocal(),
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
