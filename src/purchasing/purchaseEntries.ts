import { todayLocal } from '#core/dates.ts';
import type { PurchaseInput } from '#purchasing/purchaseOrders.ts';
import type { LineItem } from '#ui/forms/LineItems.tsx';

/** A line that is being entered; its price is what the shop pays for one. */
export interface PurchaseEntry extends LineItem {
  kind: 'product' | 'material';
  sourceId: string;
  unit: string;
  price: number;
}

export interface PurchaseForm {
  /** Goods taken home at once, or an order to be received later. */
  mode: 'langsung' | 'po';
  payNow: boolean;
  date: string;
  dueDate: string;
  supplierId: string;
  notes: string;
  lines: PurchaseEntry[];
}

export const emptyPurchase = (): PurchaseForm => ({
  mode: 'langsung',
  payNow: true,
  date: todayLocal(),
  dueDate: '',
  supplierId: '',
  notes: '',
  lines: [],
});

/** `status` says what becomes of an order; goods that were taken home have none. */
export function purchaseInput(
  { mode, payNow, date, dueDate, supplierId, notes, lines }: PurchaseForm,
  status: 'draft' | 'ordered',
  kasId: string | undefined,
): PurchaseInput {
  return {
    supplierId: supplierId || undefined,
    date: date || todayLocal(),
    dueDate: dueDate || undefined,
    notes: notes || undefined,
    direct: mode === 'langsung',
    status: mode === 'po' ? status : undefined,
    payNow,
    kasId: payNow ? kasId : undefined,
    items: lines.map(({ kind, sourceId, name, qty, unit, price }) => ({
      ...(kind === 'product' ? { productId: sourceId } : { rawMaterialId: sourceId }),
      name,
      qty,
      unit,
      costPrice: price,
    })),
  };
}
