import { roundRupiah, toNumber } from '#core/money.ts';

interface PartnerCommissionInput {
  storeCount: number;
  /** What one store pays a month. */
  planPriceRp: number;
  commissionPct: number;
  /** What the partner pays once. */
  feeRp?: number | null;
}

/** What a partner earns a month, and after how many months the fee is earned back. */
export function calculateMitraCommission(input: PartnerCommissionInput): {
  monthlyCommissionRp: number;
  breakEvenMonths: number | null;
} {
  const positive = (value: unknown) => Math.max(0, toNumber(value));
  const sales = positive(input.storeCount) * positive(input.planPriceRp);
  const monthlyCommissionRp = roundRupiah((sales * positive(input.commissionPct)) / 100);
  const breakEvenMonths = monthlyCommissionRp > 0 ? positive(input.feeRp) / monthlyCommissionRp : null;
  return { monthlyCommissionRp, breakEvenMonths };
}
