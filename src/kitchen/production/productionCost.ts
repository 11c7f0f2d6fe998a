import { exactAmount } from '#core/money.ts';
import type { SppgMenu, SppgSettings } from '#kitchen/sppgRecords.ts';

/** What a batch takes of one ingredient. */
export interface Need {
  bahanId: string;
  name: string;
  unit: string;
  qty: number;
  stock: number;
  cost: number;
  isShort: boolean;
}

/** One for each ingredient, also where a recipe names it twice. */
export function needsOf({ items }: Pick<SppgMenu, 'items'>, portions: number): Need[] {
  const needs = new Map<string, Need>();
  for (const { bahanId, qtyPerPortion, unit, bahan } of items) {
    const stock = bahan?.stock ?? 0;
    const qty = exactAmount((needs.get(bahanId)?.qty ?? 0) + qtyPerPortion * portions);
    needs.set(bahanId, {
      bahanId,
      name: bahan?.name ?? '?',
      unit: bahan?.unit ?? unit,
      qty,
      stock,
      cost: exactAmount(qty * (bahan?.costPrice ?? 0)),
      isShort: stock < qty,
    });
  }
  return [...needs.values()];
}

/** What a batch costs with everything, and whether a portion costs more than it may. */
export function costOf(needs: Need[], portions: number, settings: SppgSettings) {
  const bahan = exactAmount(needs.reduce((sum, { cost }) => sum + cost, 0));
  const ops = settings.opsPerPortion * portions;
  const facility = settings.facilityPerPortion * portions;
  const total = exactAmount(bahan + ops + facility);
  const perPortion = portions > 0 ? exactAmount(total / portions) : 0;
  return { bahan, ops, facility, total, perPortion, isOver: perPortion > settings.ceilingPerPortion };
}
