import type { Page } from 'playwright-core';
import { describe, expect } from 'vitest';
import { journey } from './journey.ts';

/** What the page sends from now on, as "PUT /products/…" with its body. */
function writesOf(page: Page) {
  const writes: { request: string; body: unknown }[] = [];
  page.on('request', (request) => {
    const path = new URL(request.url()).pathname.replace('/api/v1', '');
    if (request.method() !== 'GET' && path.startsWith('/products'))
      writes.push({ request: `${request.method()} ${path}`, body: request.postDataJSON() });
  });
  return writes;
}

const cells = (page: Page, column: string) => page.getByRole('textbox', { name: new RegExp(`^${column} `) });

describe('the product table', () => {
  journey('takes twenty prices from the keyboard, and nothing else', async ({ openApp, backend }) => {
    const products = backend.db.table('products', 'toko-berkah');
    const [outlet] = backend.db.table('outlets', 'toko-berkah').all();
    const newest = products.all().toReversed();
    products.update(newest[1]!.id, { stocks: { [outlet!.id]: -3 } });
    products.update(newest[2]!.id, { stocks: { [outlet!.id]: 2.5 }, costPrice: null });

    const page = await openApp('/products', { as: 'owner', width: 1280 });
    const writes = writesOf(page);
    await cells(page, 'HARGA JUAL').first().click();
    for (let row = 1; row <= 20; row++) {
      await page.keyboard.type(`${row}.500`);
      await page.keyboard.press('Enter');
    }
    const prices = Array.from({ length: 20 }, (_, row) => (row + 1) * 1000 + 500);
    await expect.poll(() => writes.map(({ body }) => body)).toEqual(prices.map((price) => ({ price })));
    await expect.poll(() => newest.slice(0, 20).map(({ id }) => products.get(id)!.price)).toEqual(prices);

    // Through the stocks, the costs and the categories of the first rows.
    for (const column of ['STOK', 'HARGA MODAL']) {
      await cells(page, column).first().focus();
      for (const key of ['Enter', 'ArrowDown', 'ArrowDown', 'ArrowUp']) await page.keyboard.press(key);
    }
    await page
      .getByRole('combobox', { name: /^KATEGORI / })
      .first()
      .focus();
    for (const key of ['Enter', 'ArrowDown', 'ArrowDown', 'Tab']) await page.keyboard.press(key);
    expect(writes).toHaveLength(20);
    expect(products.get(newest[2]!.id)).toMatchObject({ costPrice: null, stocks: { [outlet!.id]: 2.5 } });
  });

  journey(
    'keeps a price that was refused, and sends it at the next try',
    async ({ openApp, backend, expectErrors }) => {
      expectErrors(/status of 400/);
      const page = await openApp('/products', { as: 'owner', width: 1280 });
      const price = cells(page, 'HARGA JUAL').nth(3);
      const id = backend.db.table('products', 'toko-berkah').all().at(-4)!.id;
      backend.faults.add({ kind: 'error', status: 400, method: 'PUT', path: '/products', times: 1 });
      await price.fill('7.250');
      await page.keyboard.press('Enter');
      await price.and(page.locator('[aria-invalid="true"]')).waitFor();
      expect(await price.inputValue()).toBe('7.250');

      await price.focus();
      await page.keyboard.press('Enter');
      await expect.poll(() => backend.db.table('products', 'toko-berkah').get(id)!.price).toBe(7250);
      await expect.poll(() => price.inputValue()).toBe('Rp7.250');
    },
  );
});
