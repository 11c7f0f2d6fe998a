import { afterEach, expect, test, vi } from 'vitest';
import {
  fetchOfficialShopProducts,
  formatRp,
  officialShopProductUrl,
} from '#site/officialShop/officialShop.ts';

afterEach(() => void vi.unstubAllGlobals());

/** Answers each request in turn, and gives what was asked. */
function shopAnswers(...answers: unknown[]): string[] {
  const asked: string[] = [];
  vi.stubGlobal('fetch', async (url: string) => {
    asked.push(url.replace(/.*\/api\/v1/, ''));
    const answer = answers.shift();
    if (answer instanceof Error) throw answer;
    return Response.json(answer);
  });
  return asked;
}

test('goods come in the order of the shop, with the price of the day', async () => {
  const asked = shopAnswers({ success: true, data: { slug: 'alat/kasir' } }, [
    { id: 7, name: 'Printer', price: 450_000, dynamicPrice: 425_000, images: ['/a.png'] },
    { id: 'b', price: 0, images: [{ url: '/b.png' }] },
  ]);
  expect(await fetchOfficialShopProducts('alat.test')).toEqual([
    { id: '7', name: 'Printer', price: 425_000, image: '/a.png' },
    { id: 'b', name: '', price: 0, image: null },
  ]);
  expect(asked).toEqual([
    '/shop/resolve?host=alat.test',
    '/shop/alat%2Fkasir/products?limit=8&sort=recommended',
  ]);
});

test.each([
  ['an unknown host', [{ success: true, data: null }]],
  ['an empty shop', [{ slug: 'a' }, []]],
  ['an answer that is no list', [{ slug: 'a' }, { message: 'x' }]],
  ['a dead network', [new TypeError('Failed to fetch')]],
])('%s gives no goods', async (_, answers) => {
  shopAnswers(...answers);
  expect(await fetchOfficialShopProducts('alat.test')).toBeNull();
});

test('what a card says and where it leads', () => {
  expect([0, 1_250_000, 1500.5].map(formatRp)).toEqual(['Gratis', 'Rp 1.250.000', 'Rp 1.500,5']);
  expect(officialShopProductUrl('alat.test', 'a/b&c')).toBe('https://alat.test/product?id=a%2Fb%26c');
});
