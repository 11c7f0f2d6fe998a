import { expect, test } from 'vitest';
import { roundDrawing } from './viteIcons.ts';

test('a drawing keeps its numbers apart when they are rounded', () => {
  const cases = [
    ['M12.3456 7.0001l.12345-.5', 'M12.35 7l.12-.5'],
    ['a1.9996.5.5 0 012.5 3', 'a2 .5.5 0 012.5 3'],
    ['l.0004.9999', 'l0  1'],
    ['c-.01.579-.832.004-1.5', 'c-.01.58-.83 0-1.5'],
  ];
  for (const [drawn, rounded] of cases) expect(roundDrawing(drawn!)).toBe(rounded);
});
