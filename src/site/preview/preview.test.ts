import type { RouteConfigEntry } from '@react-router/dev/routes';
import { expect, test } from 'vitest';
import { phoneScaleFor } from '#site/preview/frameSizes.ts';
import { PREVIEW_SCREEN_GROUPS } from '#site/preview/previewScreens.ts';
import routes from '../../routes.ts';

const pathsOf = (entries: RouteConfigEntry[]): string[] =>
  entries.flatMap(({ path = '', children = [] }) => [
    `/${path.replace(/^\/|\/$/g, '')}`,
    ...pathsOf(children),
  ]);

test('every screen of the catalogue exists', () => {
  const paths = new Set(pathsOf(routes));
  const screens = PREVIEW_SCREEN_GROUPS.flatMap((group) => group.screens);
  expect(screens.filter(({ path }) => !paths.has(path))).toEqual([]);
});

test.each([
  [100, 0.2],
  [434, 0.5],
  [2000, 0.85],
])('in a column of %i px a phone is shown at %f of its size', (height, scale) => {
  expect(phoneScaleFor(height)).toBe(scale);
});
