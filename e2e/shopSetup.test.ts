import { expect } from 'vitest';
import { press } from './controls.ts';
import { journey } from './journey.ts';

const SHOP = 'toko-berkah';

journey('a table is added and gets its guests', async ({ openApp, backend }) => {
  const tables = backend.db.table('tables', SHOP);
  const page = await openApp('/tables', { as: 'owner' });
  await press(page, 'Tambah Meja');
  await press(page, 'Simpan');
  await page.getByText('Nomor meja wajib diisi').waitFor();
  await page.getByRole('textbox', { name: 'Nomor Meja' }).fill('77');
  await page.getByRole('textbox', { name: /^Label Meja/ }).fill('Pojok Jendela');
  await press(page, 'Simpan');
  await page.getByRole('button', { name: /Pojok Jendela/ }).click();
  // The second tap of a hurried thumb falls on the bar below the sheet, and does nothing there.
  await page.getByRole('button', { name: 'Tandai Terisi' }).dblclick();
  await expect.poll(() => tables.find((one) => one.number === 77)?.status).toBe('occupied');
});

journey('buyers can transfer to a new account, and pay through the gateway', async ({ openApp, backend }) => {
  const accounts = backend.db.table('kas', SHOP);
  const methods = backend.db.table('paymentMethods', SHOP);
  const page = await openApp('/payment-methods', { as: 'owner', width: 1280 });
  await press(page, 'Tambah Transfer Manual');
  await page.getByText('Pilih bank').click();
  await page.getByText('Bank Mandiri', { exact: true }).last().click();
  await page.getByRole('textbox', { name: 'No. rekening' }).fill('1230099');
  backend.faults.add({ kind: 'lost', path: '/store/payment-methods', method: 'POST', times: 1 });
  await press(page, 'Simpan');
  await page.getByText('Metode ditambahkan').waitFor();
  const account = accounts.find((one) => one.accountNo === '1230099')!;
  expect(methods.find((one) => one.kasAccountId === account.id)).toMatchObject({
    bankName: 'Bank Mandiri',
    isActive: true,
  });

  await page.getByRole('textbox', { name: 'VA iPaymu' }).fill('0000001234567890');
  await page.getByRole('textbox', { name: 'API Key' }).fill('rahasia');
  await press(page, 'Hubungkan iPaymu');
  const channel = page.getByRole('switch', { name: 'Virtual Account BCA' });
  await channel.waitFor();
  // Until its money has an account to go to.
  expect(await channel.getAttribute('aria-checked')).toBe('false');
  await channel.click();
  await expect.poll(() => accounts.find((one) => one.name === 'iPaymu')?.type).toBe('ewallet');
});
