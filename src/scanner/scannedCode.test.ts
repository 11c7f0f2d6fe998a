import { expect, test } from 'vitest';
import { isRepeat, scanOf } from '#scanner/scannedCode.ts';

test('a code held before the camera counts once, another code in between counts', () => {
  const last = scanOf('899', 1000);
  const cases: [string, number, boolean][] = [
    ['899 ', 2100, true],
    ['899', 2200, false],
    ['777', 1100, false],
    ['  ', 5000, true],
  ];
  for (const [code, now, repeat] of cases) expect(isRepeat(last, code, now), `${code} ${now}`).toBe(repeat);
});
