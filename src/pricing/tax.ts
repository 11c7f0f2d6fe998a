import { roundRupiah, toNumber } from '#core/money.ts';

/** The store's tax as the cashier reads it. */
interface StoreTax {
  enabled: boolean;
  rate: number;
  included: boolean;
  /** Whether the cashier may change the tax of one sale; allowed while unknown. */
  posOverride?: boolean;
}

export interface TaxChoice {
  /** Undefined while unknown: then there is no tax. */
  storeTax: StoreTax | undefined;
  /** What the cashier set for this sale; null is the store's own. */
  cashierTax: { on: boolean | null; rate: number | null };
}

const USUAL_RATES = [10, 11];
const RATE_WITHOUT_STORE_TAX = 11;

/** The tax of one sale: the store's, or the cashier's where the store leaves it to them. */
export function taxInForce({ storeTax, cashierTax }: TaxChoice, subtotal: number) {
  const applies = storeTax !== undefined && subtotal > 0;
  const storeRate = applies && storeTax.enabled ? Math.max(0, toNumber(storeTax.rate)) : 0;
  const taxPosOverride = storeTax?.posOverride ?? true;
  const taxIncluded = applies && storeTax.included === true;
  const taxRates = [...new Set([...USUAL_RATES, storeRate])].filter(Boolean).sort((a, b) => a - b);
  if (!taxPosOverride)
    return { taxOn: storeRate > 0, taxRate: storeRate, taxRates, taxIncluded, taxPosOverride };
  return {
    taxOn: cashierTax.on ?? storeRate > 0,
    taxRate: cashierTax.rate ?? (storeRate || RATE_WITHOUT_STORE_TAX),
    taxRates,
    taxIncluded,
    taxPosOverride,
  };
}

/** The tax on an amount, or inside it when the prices already contain it. */
export function taxAmountOf(base: number, rate: number, included: boolean): number {
  if (!(rate > 0)) return 0;
  return roundRupiah(included ? base - base / (1 + rate / 100) : (rate / 100) * base);
}
