import type { KeypadKey } from '#pos/payment/NumericKeypad.tsx';

const STEPS = [1000, 2000, 5000, 10_000, 20_000, 50_000, 100_000, 200_000, 500_000];
const MOST_AMOUNTS = 5;
const HIGHEST_AMOUNT = 100_000_000;

/** What a customer is likely to hand over: the exact amount, then the next round ones. */
export function quickAmounts(due: number): number[] {
  const amounts = [due];
  for (const step of STEPS) {
    const rounded = Math.ceil(due / step) * step;
    if (rounded > due && !amounts.includes(rounded)) amounts.push(rounded);
    if (amounts.length === MOST_AMOUNTS) break;
  }
  return amounts;
}

/** The typed amount after one more key. */
export function pressKey(typed: string, key: KeypadKey): string {
  if (key === '⌫') return typed.slice(0, -1);
  if (key === '000') return typed && `${typed}000`;
  const next = typed + key;
  return Number(next) > HIGHEST_AMOUNT ? typed : next;
}

/** The amount that a typed text stands for; unreadable and negative ones are 0. */
export function typedAmount(text: string): number {
  return Math.max(0, Number.parseFloat(text) || 0);
}
