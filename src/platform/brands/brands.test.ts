import { expect, test } from 'vitest';
import { brandChanges, brandForm, identityBody, identityForm } from '#platform/brands/brandForm.ts';
import { toBrandSlug } from '#platform/brands/brands.ts';

test.each([
  ['  Warung Maju 2 ', 'warung-maju-2'],
  ['Kopi -- Senja!', 'kopi-senja'],
  ['-abc-', 'abc'],
  ['---', ''],
  ['Toko_Sejahtera', 'tokosejahtera'],
  ['Café Ölé', 'caf-l'],
])('"%s" as a brand id is "%s"', (typed, id) => {
  expect(toBrandSlug(typed)).toBe(id);
});

const stored = brandForm({
  id: 'kopi',
  name: 'Kopi',
  status: 'active',
  domain: 'kopi.id',
  tagline: null,
  logoUrl: '/logo.png',
  commissionPct: '35.00',
});

test('of a brand only what was changed is written back, and emptied fields say so', () => {
  expect(brandChanges({ ...stored, tagline: '  ' }, stored)).toEqual({});
  expect(brandChanges({ ...stored, domain: '', logoUrl: '', commissionPct: 12.5 }, stored)).toEqual({
    domain: null,
    logoUrl: null,
    commissionPct: 12.5,
  });
});

test('a brand without a theme is indigo', () => {
  expect(identityBody(identityForm({ name: ' Kopi ' }))).toMatchObject({
    name: 'Kopi',
    appName: null,
    brandTheme: 'indigo',
  });
});
