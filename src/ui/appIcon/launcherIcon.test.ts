import { expect, test } from 'vitest';
import { placeOnIcon } from '#ui/appIcon/launcherIcon.ts';

test.each([
  [1024, 512, 100, { x: 0, y: 128, width: 512, height: 256 }],
  [1024, 512, 50, { x: 128, y: 192, width: 256, height: 128 }],
  [1024, 512, 160, { x: -153.6, y: 51.2, width: 819.2, height: 409.6 }],
  [100, 400, 50, { x: 224, y: 128, width: 64, height: 256 }],
  [100, 100, 100, { x: 0, y: 0, width: 512, height: 512 }],
])('a picture of %i × %i at %i percent stands in the middle of the icon', (width, height, zoom, place) => {
  const drawn = placeOnIcon({ width, height }, zoom);
  for (const side of ['x', 'y', 'width', 'height'] as const) expect(drawn[side]).toBeCloseTo(place[side]);
});
