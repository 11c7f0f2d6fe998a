import { describe, expect, it } from 'vitest';
import { formatMoneyInput, parseMoneyDigits } from '#ui/cells/cellMoney.ts';
import { moveOf } from '#ui/cells/cellMoves.ts';
import { pastedCells } from '#ui/cells/pastedCells.ts';

describe('moves between cells', () => {
  const whole = { length: 4, selectionStart: 0, selectionEnd: 4 };
  const start = { length: 4, selectionStart: 0, selectionEnd: 0 };
  const end = { length: 4, selectionStart: 4, selectionEnd: 4 };
  const empty = { length: 0, selectionStart: 0, selectionEnd: 0 };

  it.each([
    ['Enter', false, whole, [1, 0]],
    ['Enter', true, whole, undefined],
    ['ArrowUp', false, end, [-1, 0]],
    ['ArrowRight', false, whole, undefined],
    ['ArrowRight', false, end, [0, 1]],
    ['ArrowLeft', false, whole, undefined],
    ['ArrowLeft', false, start, [0, -1]],
    ['ArrowLeft', false, empty, [0, -1]],
    ['Tab', false, end, undefined],
  ])('%s (shift %s) from %o leads to %o', (key, shiftKey, text, move) => {
    expect(moveOf({ key, shiftKey }, text)).toEqual(move);
  });
});

it.each([
  ['Kopi susu', undefined],
  [
    'Kopi\t K-1 \r\nTeh\tT-1\r\n',
    [
      ['Kopi', 'K-1'],
      ['Teh', 'T-1'],
    ],
  ],
  ['Kopi\n\nTeh', [['Kopi'], [''], ['Teh']]],
])('reads the pasted text %j', (text, cells) => {
  expect(pastedCells(text)).toEqual(cells);
});

it.each([
  ['12a3', 'Rp123', 123],
  ['Rp-1.0005', 'Rp10.005', 10_005],
  ['50.000', 'Rp50.000', 50_000],
  // As banks and spreadsheets write it: not a hundred times the amount.
  ['Rp 12.500,00', 'Rp12.500,00', 12_500],
  ['x', '', 0],
])('a money cell takes %j as %j', (typed, shown, amount) => {
  const input = { value: typed, selectionStart: typed.length, setSelectionRange() {} };
  formatMoneyInput(input as unknown as HTMLInputElement);
  expect(input.value).toBe(shown);
  expect(parseMoneyDigits(input.value)).toBe(amount);
});
