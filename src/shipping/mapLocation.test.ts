import { expect, test } from 'vitest';
import { typedPoint } from '#shipping/mapLocation.ts';

test.each([
  ['-6.4025, 106.8183', { lat: -6.4025, lng: 106.8183 }],
  [' 3.59 ,98 ', { lat: 3.59, lng: 98 }],
  ['106.8183, -6.4025', undefined],
  ['0,181', undefined],
  ['Jl. Melati 12, 16431', undefined],
  ['-6.4025', undefined],
])('%s on the map', (text, point) => {
  expect(typedPoint(text)).toEqual(point);
});
