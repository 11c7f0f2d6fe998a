/** The chart's drawing room; the browser stretches it to the place that the chart has. */
export const WIDTH = 560;
export const HEIGHT = 140;

/** A chart of nothing still has a scale. */
const SMALLEST_TOP = 1000;
const ROUND_STEPS = [1, 2, 2.5, 5, 10];

/** The marks of a scale from 0 up to the first round one that no value exceeds: 0, 500.000, 1.000.000. */
export function scaleMarks(values: number[]): number[] {
  const top = values.reduce((most, value) => Math.max(most, value), SMALLEST_TOP);
  const power = 10 ** Math.floor(Math.log10(top / 4));
  const step = power * ROUND_STEPS.find((round) => round * power * 4 >= top)!;
  return Array.from({ length: Math.ceil(top / step) + 1 }, (_, mark) => mark * step);
}

/** How far from the left a point stands, from 0 to 1. A single one stands in the middle. */
export const shareOfWidth = (point: number, points: number) => (points > 1 ? point / (points - 1) : 0.5);

/** Where the values stand in the drawing room. */
const placesOf = (values: number[], top: number) =>
  values.map((value, index) => ({
    x: shareOfWidth(index, values.length) * WIDTH,
    y: HEIGHT - (Math.max(0, value) / top) * HEIGHT,
  }));

const write = (x: number, y: number) => `${Math.round(x * 10) / 10} ${Math.round(y * 10) / 10}`;

/**
 * A smooth line through the values, as an SVG path. It never swings above or below two neighbours,
 * so that it shows no takings that there were not. Fewer than two values have no line.
 */
export function smoothLinePath(values: number[], top: number): string {
  if (values.length < 2) return '';
  const points = placesOf(values, top);
  const curves = points.slice(1).map((to, index) => {
    const from = points[index]!;
    const before = points[index - 1] ?? from;
    const after = points[index + 2] ?? to;
    const clamp = (y: number) => Math.min(Math.max(y, Math.min(from.y, to.y)), Math.max(from.y, to.y));
    const leaving = write(from.x + (to.x - before.x) * 0.3, clamp(from.y + (to.y - before.y) * 0.3));
    const arriving = write(to.x - (after.x - from.x) * 0.3, clamp(to.y - (after.y - from.y) * 0.3));
    return `C${leaving} ${arriving} ${write(to.x, to.y)}`;
  });
  return `M${write(points[0]!.x, points[0]!.y)}${curves.join('')}`;
}

/** Strokes without a length, one at each value: with round ends they are dots, however the chart is stretched. */
export const dotsPath = (values: number[], top: number) =>
  placesOf(values, top)
    .map(({ x, y }) => `M${write(x, y)}h0`)
    .join('');

const MOST_LABELS = 6;

/** Which points have their name under the chart: the first, the last, and as many between as have room. */
export function labelledPoints(points: number): number[] {
  const step = Math.max(1, Math.ceil((points - 1) / (MOST_LABELS - 1)));
  const even = Array.from({ length: Math.ceil(points / step) }, (_, index) => index * step);
  const last = points - 1;
  return [...even.filter((point) => point === 0 || last - point >= step * 0.7), last].filter(
    (point, index, all) => point >= 0 && all.indexOf(point) === index,
  );
}
