import { expect, test } from 'vitest';
import { optionalFields, withPictures } from '#platform/marketplaces/marketplaceBody.ts';
import type { MarketplaceInstance } from '#platform/marketplaces/marketplaceInstance.ts';
import { toMarketplaceSlug } from '#platform/marketplaces/marketplaceSlug.ts';

test.each([
  ['Kopi & Teh', 'kopi--teh'],
  [' Café  Nusantara ', 'caf-nusantara'],
  ['!?', ''],
])('%j is called %j in addresses', (name, slug) => {
  expect(toMarketplaceSlug(name)).toBe(slug);
});

test('a field that was emptied says so, one that never held anything says nothing', () => {
  const before = { domain: 'panel.test', martDomain: null } as MarketplaceInstance;
  const entries = {
    name: 'Pasar',
    slug: 'pasar',
    domain: '',
    martDomain: '',
    description: 'Baru',
    pictures: {},
  };
  const changes = optionalFields(entries, before);
  expect(changes).toEqual({ domain: null, description: 'Baru' });
  expect(optionalFields(entries)).toEqual({ description: 'Baru' });

  const logo = new File(['x'], 'logo.png');
  expect(withPictures({ name: 'Pasar', ...changes }, { favicon: null, logo })).toEqual({
    name: 'Pasar',
    domain: '',
    description: 'Baru',
    logo,
    removeFavicon: 'true',
  });
});
