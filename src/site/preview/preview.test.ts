import { expect, test } from 'vitest';
import { phoneScaleFor } from '#site/preview/frameSizes.ts';

test.each([
  [100, 0.2],
  [434, 0.5],
  [2000, 0.85],
])('in a column of %i px a phone is shown at %f of its size', (height, scale) => {
  expect(phoneScaleFor(height)).toBe(scale);
});
