import { expect, test } from 'vitest';
import { noteLines } from '#printing/printedText.ts';

test.each([
  ['', []],
  [' \n \n', []],
  ['satu\n\n dua ', ['  * satu', '    dua']],
  [
    'Pedas level 3, tanpa bawang goreng, kuah dipisah ya',
    ['  * Pedas level 3, tanpa bawang', '    goreng, kuah dipisah ya'],
  ],
  ['x'.repeat(36), [`  * ${'x'.repeat(28)}`, `    ${'x'.repeat(8)}`]],
])('note %j on 32 columns', (note, lines) => expect(noteLines(note, 32)).toEqual(lines));
