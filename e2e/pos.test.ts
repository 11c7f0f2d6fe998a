import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Backend } from '../backend/server.ts';
import { journey } from './journey.ts';

const SHOP = 'toko-berkah';
const WIDE = { width: 1280, as: 'cashier' } as const;

const tile = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`${name}.*Rp`) });
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

/** What a sale moves in the shop's books. */
function books({ db }: Backend) {
  const coffee = db.table('products', SHOP).find((product) => product.name === 'Kopi Hitam Saset')!;
  const [till] = db.table('kas', SHOP).all();
  return {
    orders: db.table('orders', SHOP).all().length,
    stock: Object.values<number>(coffee.stocks)[0]!,
    cash: till!.balance as number,
  };
}

journey('two coffees are sold for cash, with change', async ({ openApp, backend }) => {
  const before = books(backend);
  const page = await openApp('/pos', WIDE);
  await tile(page, 'Kopi Hitam Saset').click();
  await tile(page, 'Kopi Hitam Saset').click();
  await press(page, 'Bayar Rp 4.000');
  await press(page, 'Rp 5.000');
  await press(page, 'Konfirmasi Pembayaran');
  await page.getByText('Transaksi Berhasil').waitFor();
  await page.getByText('Kembalian').first().waitFor();

  expect(books(backend)).toEqual({
    orders: before.orders + 1,
    stock: before.stock - 2,
    cash: before.cash + 4000,
  });
  // The next customer's first article puts the receipt away.
  await tile(page, 'Kopi Susu Saset').click();
  await page.getByRole('button', { name: 'Bayar Rp 2.500' }).waitFor();
});
