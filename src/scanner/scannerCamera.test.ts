import { describe, expect, test } from 'vitest';
import { zoomSteps } from '#scanner/scannerCamera.ts';

describe('zoom buttons', () => {
  test.each([
    { range: '1 to 10', min: 1, max: 10, current: 2, buttons: '1x [2x] 4x 6x' },
    { range: '1 to 10, between two buttons', min: 1, max: 10, current: 3, buttons: '1x [2x] 4x 6x' },
    { range: '1 to 1.5', min: 1, max: 1.5, current: 1.5, buttons: '[1x]' },
    { range: '2 to 4, both ends included', min: 2, max: 4, current: 4, buttons: '2x [4x]' },
    { range: '2.5 to 3, which no button fits', min: 2.5, max: 3, current: 2.5, buttons: '[3x]' },
    { range: '1.2 to 1.8, which no button fits', min: 1.2, max: 1.8, current: 1.2, buttons: '[1.8x]' },
  ])('of a camera that zooms from $range', ({ min, max, current, buttons }) => {
    const steps = zoomSteps({ min, max, current });
    expect(steps.map(({ label, isChosen }) => (isChosen ? `[${label}]` : label)).join(' ')).toBe(buttons);
  });
});
