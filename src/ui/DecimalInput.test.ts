import { expect, test } from 'vitest';
import { readDecimal } from '#ui/DecimalInput.tsx';

test.each([
  ['', null],
  [',', null],
  ['12', 12],
  ['0,15', 0.15],
  ['0.125', 0.125],
  ['1.5', 1.5],
  ['1,500', 1.5],
  ['1.500', 1500],
  ['1.500,25', 1500.25],
  ['12.000.000', 12_000_000],
  // On the way from "1.500" to a fraction of four digits.
  ['1.5000', 1.5],
])('"%s" is %s', (typed, number) => {
  expect(readDecimal(typed)).toBe(number);
});
