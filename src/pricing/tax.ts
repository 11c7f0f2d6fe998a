import { roundRupiah } from '#core/money.ts';

/** The tax on an amount, or inside it when the prices already contain it. */
export function taxAmountOf(base: number, rate: number, included: boolean): number {
  if (!(rate > 0)) return 0;
  return roundRupiah(included ? base - base / (1 + rate / 100) : (rate / 100) * base);
}
