import { expect, test } from 'vitest';
import { demoSlug } from '#site/landing/demoAddress.ts';

test.each([
  ['Sinar Baru-2', 'sinarbaru2'],
  ['Café Ñ', 'caf'],
  ['店', 'kalvoro'],
])('the address of "%s"', (name, slug) => {
  expect(demoSlug(name)).toBe(slug);
});
