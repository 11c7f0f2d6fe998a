import { describe, expect, it } from 'vitest';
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
