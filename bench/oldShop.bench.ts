import type { CDPSession, Page } from 'playwright-core';
import type { Backend } from '../backend/server.ts';
import { onSlowPage } from './slowPage.ts';

const PRODUCTS = 10_000;
const MOVEMENTS = 20_000;
const SALES = 8;

function fillShop({ db }: Backend) {
  const products = db.table('products', 'toko-berkah');
  const movements = db.table('mutations', 'toko-berkah');
  const copies = products.where((product) => !product.hasVariants);
  const { id: _id, ...movement } = movements.all()[0]!;
  db.change(() => {
    for (let number = products.all().length; number < PRODUCTS; number++) {
      const { id: _own, ...product } = copies[number % copies.length]!;
      products.insert({ ...product, name: `${product.name} ${number}`, sku: `SKU-${number}` });
    }
    for (let number = movements.all().length; number < MOVEMENTS; number++) movements.insert(movement);
  });
}

/** Everything that the page receives while something is done, in kB. */
async function received(page: Page, work: () => Promise<unknown>): Promise<number> {
  const devTools = await page.context().newCDPSession(page);
  let bytes = 0;
  devTools.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
  });
  await devTools.send('Network.enable');
  await work();
  await page.waitForTimeout(2000);
  await devTools.detach();
  return bytes / 1000;
}

async function heap(devTools: CDPSession): Promise<number> {
  await devTools.send('HeapProfiler.collectGarbage');
  return (await devTools.send('Runtime.getHeapUsage')).usedSize / 1_000_000;
}

async function sell(page: Page) {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await press(/Kopi Hitam Saset.*Rp/);
  for (const name of [/^Bayar Rp/, 'Pas', 'Konfirmasi Pembayaran']) await press(name);
  await page.getByText('Transaksi Berhasil').waitFor();
}

/** What grows with the years that a shop has been here. */
export default async function bench() {
  const cashier = await onSlowPage(
    { path: '/pos', as: 'cashier', width: 1280, slowdown: 1, prepare: fillShop },
    async (page) => {
      const devTools = await page.context().newCDPSession(page);
      await sell(page);
      // The newest sales are read after the first one, and then only every few minutes.
      await page.waitForTimeout(3000);
      const before = await heap(devTools);
      const moved = await received(page, () => sell(page));
      for (let sale = 0; sale < SALES; sale++) await sell(page);
      return { moved, grown: (await heap(devTools)) - before };
    },
  );
  const movements = await onSlowPage(
    { path: '/dashboard', width: 1280, slowdown: 1, prepare: fillShop },
    (page) => received(page, () => page.goto('/mutasi-stok')),
  );
  return [
    { name: 'A sale among 10,000 products: received', value: cashier.moved, unit: 'kB', budget: 15 },
    { name: `The same: memory kept after ${SALES} more`, value: cashier.grown, unit: 'MB', budget: 10 },
    { name: 'Opening 20,000 stock movements: received', value: movements, unit: 'kB', budget: 500 },
  ];
}
