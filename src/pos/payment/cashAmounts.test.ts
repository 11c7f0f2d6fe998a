import { expect, test } from 'vitest';
import { pressKey, quickAmounts, typedAmount } from '#pos/payment/cashAmounts.ts';
import type { KeypadKey } from '#pos/payment/NumericKeypad.tsx';

test('offers the amounts that customers hand over', () => {
  const cases: [due: number, amounts: number[]][] = [
    [47_500, [47_500, 48_000, 50_000, 60_000, 100_000]],
    [150_000, [150_000, 160_000, 200_000, 500_000]],
    [0, [0]],
  ];
  for (const [due, amounts] of cases) expect(quickAmounts(due)).toEqual(amounts);
});

test('types an amount key by key', () => {
  const cases: [typed: string, keys: KeypadKey[], result: string][] = [
    ['', ['000'], ''],
    ['', ['5', '000'], '5000'],
    ['10000000', ['0'], '100000000'],
    ['100000000', ['0'], '100000000'],
    ['', ['⌫'], ''],
    ['125', ['⌫', '⌫'], '1'],
  ];
  for (const [typed, keys, result] of cases) expect(keys.reduce(pressKey, typed)).toBe(result);
});

test('counts what is no amount as nothing', () => {
  const cases: [text: string, amount: number][] = [
    ['20000', 20_000],
    ['', 0],
    ['-', 0],
    ['-5000', 0],
  ];
  for (const [text, amount] of cases) expect(typedAmount(text)).toBe(amount);
});
