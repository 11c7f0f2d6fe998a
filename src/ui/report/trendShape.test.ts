import { expect, test } from 'vitest';
import { HEIGHT, labelledPoints, scaleMarks, smoothLinePath } from '#ui/report/trendShape.ts';

test.each([
  [[], [0, 250, 500, 750, 1000]],
  [[1000], [0, 250, 500, 750, 1000]],
  [
    [1_234_000, 80_000],
    [0, 500_000, 1_000_000, 1_500_000],
  ],
  [[7_900_000], [0, 2_000_000, 4_000_000, 6_000_000, 8_000_000]],
])('the scale for %j has the round steps %j', (values, marks) => {
  expect(scaleMarks(values)).toEqual(marks);
});

test('the line stays between two neighbouring days', () => {
  const numbers = smoothLinePath([0, 0, 900, 900, 100], 1000)
    .match(/-?[\d.]+/g)!
    .map(Number);
  const ys = numbers.filter((_, index) => index % 2 === 1);
  // Flat while nothing was sold, and no higher than the best day.
  expect(ys.slice(0, 4)).toEqual([HEIGHT, HEIGHT, HEIGHT, HEIGHT]);
  expect(Math.min(...ys)).toBe(HEIGHT * 0.1);
  expect(smoothLinePath([5], 10)).toBe('');
});

test.each([
  [0, []],
  [1, [0]],
  [7, [0, 2, 4, 6]],
  [9, [0, 2, 4, 6, 8]],
  [14, [0, 3, 6, 9, 13]],
  [31, [0, 6, 12, 18, 24, 30]],
])('%i points are named at %j', (points, named) => {
  expect(labelledPoints(points)).toEqual(named);
});
