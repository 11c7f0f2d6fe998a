/** Beyond this a number no longer holds every rupiah; amounts stop here instead of drifting. */
export const LARGEST_AMOUNT = Number.MAX_SAFE_INTEGER;

/** Numbers as catalogue records carry them: numbers, numeric texts, or nothing. */
export function toNumberOrNull(value: unknown): number | null {
  if (value === null || value === undefined) return null;
  const number = Number(value);
  return Number.isFinite(number) ? number : null;
}

export function toNumber(value: unknown): number {
  return toNumberOrNull(value) ?? 0;
}

/**
 * An amount without the dust of binary fractions (0.1 + 0.2 gives 0.3), so that a minimum is
 * reached and a half rounds up where it does on paper. What is no number counts as 0.
 */
export function exactAmount(amount: number): number {
  if (Number.isSafeInteger(amount)) return amount + 0;
  if (Number.isNaN(amount)) return 0;
  if (Math.abs(amount) >= LARGEST_AMOUNT) return Math.sign(amount) * LARGEST_AMOUNT;
  return Number(amount.toPrecision(15)) + 0;
}

/** To the nearest whole rupiah, halves upward. */
export function roundRupiah(amount: number): number {
  return Math.round(exactAmount(amount)) + 0;
}

export function lineAmount(price: unknown, qty: unknown): number {
  return exactAmount(toNumber(price) * toNumber(qty));
}

/** What the lines of a document come to. Those without a price add nothing. */
export function linesTotal(lines: readonly { price?: unknown; qty: unknown }[]): number {
  return exactAmount(lines.reduce<number>((sum, { price, qty }) => sum + lineAmount(price, qty), 0));
}
