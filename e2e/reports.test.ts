import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { formatDate, todayLocal } from '#core/dates.ts';
import { signIn } from '../backend/testing/asking.ts';
import { comeBack } from './controls.ts';
import { journey } from './journey.ts';
import { goTo, reload } from './pages.ts';
import { askBackend } from './session.ts';

const digits = (text: string | null) => Number((text ?? '').replace(/\D/g, ''));

/** The figure of a tile, which stands above its label; none while it is being read. */
async function figure(page: Page, label: string): Promise<number> {
  const tile = page.getByText(label, { exact: true }).filter({ visible: true }).first();
  return digits(await tile.locator('xpath=preceding-sibling::*[1]').innerText());
}

/** What a line of a statement comes to. */
const line = async (page: Page, label: string) =>
  digits(
    await page.getByText(label, { exact: true }).last().locator('xpath=following-sibling::*[1]').innerText(),
  );

/** Three pieces of one product are sold at the counter, and one is brought back. */
async function sellAndReturn(page: Page, productId: string, price: number) {
  const items = [{ productId, name: 'x', price, qty: 3 }];
  const sale = { items, payment: 'cash', amountPaid: price * 3 };
  const { id: transactionId } = await askBackend(page, 'POST /orders', sale);
  await askBackend(page, 'POST /returns', { transactionId, items: [{ productId, qty: 1, price }] });
}

journey(
  'a sale and its return count alike on the dashboard, in the reports and in the statements',
  async ({ openApp, backend }) => {
    const product = backend.db.table('products', 'toko-berkah').find((one) => !one.hasVariants)!;
    const page = await openApp('/dashboard', { as: 'owner', width: 1280 });
    const revenue = () => figure(page, 'Pendapatan Hari Ini');
    // Soon after midnight nothing has been sold yet.
    await sellAndReturn(page, product.id, product.price);
    await reload(page);
    await expect.poll(revenue).toBeGreaterThan(0);
    const before = await revenue();

    await sellAndReturn(page, product.id, product.price);
    // The cashier works in a tab of its own.
    await comeBack(page);
    await expect.poll(revenue).toBe(before + product.price * 2);

    await goTo(page, '/reports');
    await page.getByRole('button', { name: 'Hari Ini' }).click();
    await expect.poll(() => figure(page, 'Total Pendapatan')).toBe(before + product.price * 2);
    const file = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Export CSV' }).click();
    expect((await file).suggestedFilename()).toBe('laporan-penjualan-today.csv');
    // The fields for own days begin with those whose figures are on screen.
    await page.getByRole('button', { name: 'Kustom' }).click();
    await page.getByRole('button', { name: `Dari: ${formatDate(todayLocal(), 'id')}` }).waitFor();

    await goTo(page, '/reports-keuangan');
    await page.getByText('Retur & Refund').waitFor();
    expect(await line(page, 'Retur & Refund')).toBeGreaterThanOrEqual(product.price);
  },
);

journey('a profit without cost prices says that it is one', async ({ openApp, backend }) => {
  const { ask } = await signIn(backend, 'kedua');
  const items = [{ name: 'Nasi Pecel', price: 57_000, qty: 1 }];
  await ask('POST', '/orders', { items, payment: 'cash', amountPaid: 57_000 });
  const page = await openApp('/reports-keuangan', { as: 'otherOwner' });
  await page.getByText(/belum dikurangi modal barang/).waitFor();
});

journey('a failure on the dashboard is told, and is no good news', async ({ openApp, backend }) => {
  for (const path of ['/dashboard', '/orders', '/inventory'])
    backend.faults.add({ kind: 'error', status: 503, path, method: 'GET' });
  const page = await openApp('/dashboard', { as: 'owner' });
  await page.getByText('Coba lagi').nth(3).waitFor();
  for (const text of ['Belum ada transaksi hari ini', 'Semua stok aman', 'Rp 0'])
    expect(await page.getByText(text).count(), text).toBe(0);
});

journey('the takings of one outlet never stand under the name of another', async ({ openApp, backend }) => {
  const page = await openApp('/dashboard', { as: 'owner' });
  const revenue = page.getByText('Pendapatan Hari Ini', { exact: true });
  await revenue.waitFor();
  backend.faults.add({ kind: 'error', status: 503, path: '/dashboard', method: 'GET' });
  await page.getByRole('button', { name: 'Cabang Melati' }).click();
  await page.getByRole('button', { name: 'Cabang Pasar Minggu' }).click();
  await page.getByText('Server sedang sibuk').first().waitFor();
  expect(await revenue.count()).toBe(0);
});

journey('a long report is drawn as it is scrolled, and printed whole', async ({ openApp, backend }) => {
  const sales = backend.db.table('orders', 'toko-berkah');
  const { id: _id, ...sale } = sales.all()[0]!;
  for (let buyer = 1; buyer <= 150; buyer++)
    sales.insert({ ...sale, customerId: `buyer-${buyer}`, createdAt: new Date().toISOString() });
  const page = await openApp('/reports', { as: 'owner', width: 1280 });
  await page.getByRole('tab', { name: 'Pelanggan' }).click();
  const rows = page.locator('main tbody tr');
  await rows.first().waitFor();
  expect(await rows.count()).toBeLessThan(150);
  await page.pdf();
  expect(await rows.count()).toBeGreaterThanOrEqual(150);
});
