import type { Page } from 'playwright-core';
import type { Backend } from '../backend/server.ts';
import { median } from './median.ts';
import { onSlowPage } from './slowPage.ts';

const ROWS = 100;

function fillShop({ db }: Backend) {
  const table = db.table('products', 'toko-berkah');
  const { id: _id, ...first } = table.all()[0]!;
  db.change(() => {
    for (let number = 0; number < ROWS; number++)
      table.insert({ ...first, name: `Barang ${number}`, sku: `B-${number}` });
  });
}

/**
 * Prices typed one below the other, as fast as a practised hand: each key press to the frame that shows
 * it. The cells above are saved and read anew meanwhile.
 */
async function typing(page: Page): Promise<number[]> {
  await page.evaluate(() => {
    const waits: number[] = [];
    Object.assign(window, { waits });
    addEventListener(
      'keydown',
      ({ timeStamp }) => {
        requestAnimationFrame(() => {
          const { port1, port2 } = new MessageChannel();
          port1.onmessage = () => waits.push(performance.now() - timeStamp);
          port2.postMessage(null);
        });
      },
      { capture: true },
    );
  });
  await page
    .getByRole('textbox', { name: /^HARGA JUAL/ })
    .first()
    .click();
  for (let row = 0; row < 12; row++) {
    await page.keyboard.type(`${row + 1}500`, { delay: 80 });
    await page.keyboard.press('Enter');
  }
  return page.evaluate(() => (window as unknown as { waits: number[] }).waits);
}

export default async function bench() {
  return onSlowPage({ path: '/products', width: 1280, prepare: fillShop }, async (page) => {
    await page.getByRole('textbox', { name: /^STOK/ }).first().waitFor();
    await page.getByLabel('Baris per halaman').selectOption('100');
    await page
      .locator('tbody tr')
      .nth(ROWS - 1)
      .waitFor({ state: 'attached' });
    const waits = await typing(page);
    const name = (what: string) => `Product table of ${ROWS} rows: ${what}`;
    return [
      { name: name('typing into a cell'), value: median(waits), unit: 'ms', budget: 50 },
      {
        name: name('the slowest of ten key presses'),
        value: waits.toSorted((a, b) => a - b)[Math.floor(waits.length * 0.9)]!,
        unit: 'ms',
        budget: 100,
      },
    ];
  });
}
