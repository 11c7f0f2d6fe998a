import { expect } from 'vitest';
import { press } from './controls.ts';
import { journey } from './journey.ts';

journey(
  'an owner links her shipping account, switches an expedition on and asks more for a kilometre',
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 409/);
    const page = await openApp('/expeditions', { as: 'owner', width: 390 });
    const sicepat = page.getByRole('switch', { name: /SiCepat/ });
    await page.getByText('Hubungkan pengiriman dulu').waitFor();
    expect(await sicepat.isDisabled()).toBe(true);

    await page.getByRole('link', { name: 'Hubungkan', exact: true }).click();
    await press(page, 'Aktifkan Pengiriman Dropvex');
    await press(page, 'Lanjut');
    await press(page, 'Lanjutkan');
    await page.getByText('Terhubung · akun Dropvex Anda').waitFor();

    await page.getByRole('link', { name: 'Buka Pengiriman →' }).click();
    // A refused switch turns back.
    backend.faults.add({ kind: 'error', path: '/expeditions/', method: 'PUT', times: 1, status: 409 });
    await sicepat.click();
    await page.getByText('Server sedang sibuk.').waitFor();
    await expect.poll(() => sicepat.getAttribute('aria-checked')).toBe('false');
    await sicepat.click();
    await page.getByText('SiCepat diaktifkan').waitFor();

    await press(page, 'Aksi untuk Antar Jauh');
    await press(page, 'Edit Kurir');
    await page.getByRole('textbox', { name: 'Tarif per km' }).fill('3500');
    await page.getByText('radius gratis 1 km → Rp 28.500').waitFor();
    await page.getByRole('dialog').getByRole('button', { name: 'Simpan' }).click();
    await page.getByText('Per jarak · Rp 3.500/km').waitFor();

    const records = (kind: string) => backend.db.table(kind, 'toko-berkah').all();
    expect(records('expeditions').find((row) => row.name === 'SiCepat')?.isEnabled).toBe(true);
    expect(records('store-couriers').find((row) => row.name === 'Antar Jauh')).toMatchObject({
      perKmPrice: 3500,
      basePrice: 4000,
      maxDistanceKm: 15,
    });
  },
);
