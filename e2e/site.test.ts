import { journey } from './journey.ts';

journey('a stranger tries the cashier on the first page, looks around and registers', async ({ openApp }) => {
  const page = await openApp('/', { width: 390 });
  const cashier = page.getByRole('region', { name: 'Contoh kasir' });
  await cashier.getByRole('button', { name: 'Nasi Goreng' }).click();
  await cashier.getByRole('button', { name: 'Es Teh Manis' }).click({ clickCount: 2 });
  await cashier.getByRole('button', { name: 'Bayar Rp25.000' }).click();
  await cashier.getByText('Kas bertambah Rp25.000').waitFor();
  await cashier.getByRole('button', { name: /Pembeli berikutnya/ }).click();
  await cashier.getByRole('button', { name: 'Keranjang kosong' }).waitFor();

  await page.getByRole('tab', { name: 'Toko Online' }).click();
  await page.getByText('kalvoro.id/toko-anda').waitFor();
  await page.getByText('Produk Terlaris').first().waitFor();
  await page.getByRole('link', { name: 'Daftar gratis' }).click();
  await page.waitForURL('**/register');
});

journey('who has signed in finds the way back to work on the first page', async ({ openApp }) => {
  const page = await openApp('/', { as: 'owner', width: 1280 });
  await page.getByRole('banner').getByRole('link', { name: 'Dashboard' }).click();
  await page.getByText('Siti Rahmawati').first().waitFor();
});

journey('the phone app begins at the sign-in, or at work', async ({ openPhone }) => {
  const stranger = await openPhone('/');
  await stranger.page.waitForURL('**/login');
  const owner = await openPhone('/', { as: 'owner' });
  await owner.page.waitForURL('**/dashboard');
});
