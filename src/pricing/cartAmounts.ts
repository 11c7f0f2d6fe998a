import { exactAmount, lineAmount } from '#core/money.ts';

export interface CartPricingLine {
  productId: string;
  categoryId: string | null;
  price: number;
  qty: number;
}

/** The cart's amounts gathered by product or category, so that a campaign need not walk the lines. */
class AmountsById {
  private groups = new Map<string, { amount: number; countedIn: number }>();
  private sums = 0;

  add(id: string, amount: number): void {
    const group = this.groups.get(id);
    if (group) group.amount += amount;
    else this.groups.set(id, { amount, countedIn: 0 });
  }

  /** The sum over the ids; one that is listed twice counts once. */
  sum(ids: readonly string[]): number {
    this.sums++;
    let sum = 0;
    for (const id of ids) {
      const group = this.groups.get(id);
      if (!group || group.countedIn === this.sums) continue;
      group.countedIn = this.sums;
      sum += group.amount;
    }
    return exactAmount(sum);
  }
}

export class CartAmounts {
  subtotal = 0;
  byProduct = new AmountsById();
  byCategory = new AmountsById();

  constructor(lines: readonly CartPricingLine[]) {
    for (const line of lines) {
      const amount = lineAmount(line.price, line.qty);
      this.subtotal += amount;
      this.byProduct.add(line.productId, amount);
      this.byCategory.add(line.categoryId ?? '', amount);
    }
    this.subtotal = exactAmount(this.subtotal);
  }
}
