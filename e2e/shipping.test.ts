import { expect } from 'vitest';
import { field, press } from './controls.ts';
import { journey } from './journey.ts';
import { goTo, reload } from './pages.ts';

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

journey(
  'an address that was stored before the online shop becomes its own, and moves on with its quotes',
  async ({ openApp, backend }) => {
    const records = (kind: string) => backend.db.table(kind, 'kopi-senja');
    const page = await openApp('/expeditions', { as: 'otherOwner' });
    const choosePlace = async (name: string) => {
      await page.getByRole('searchbox', { name: /Cari kota/ }).fill(name);
      await page.getByRole('listitem').getByRole('button', { name }).first().click();
    };
    /** Sets the pin by hand, and leaves it unconfirmed. */
    const movePin = async (suggestion: string) => {
      await page.getByText(suggestion).waitFor();
      await page.locator('.leaflet-container').click({ position: { x: 120, y: 170 } });
      await page.getByText(suggestion).waitFor({ state: 'detached' });
    };
    const pinAt = () => Math.round(records('settings').get('online')!.originLng);
    await field(page, 'Nama Pengirim').fill('Kopi Senja');
    await page.getByRole('textbox', { name: 'No. HP Pengirim' }).fill('81277889900');
    await choosePlace('Bandung Wetan');
    await field(page, 'Detail Alamat').fill('Jl. Braga 21');
    await press(page, 'Simpan');
    await page.getByText('Alamat berhasil ditambahkan').waitFor();
    expect(await page.getByRole('switch', { name: 'Aktifkan Request Pickup' }).isDisabled()).toBe(true);
    expect(records('settings').get('online')).toBeUndefined();

    await page.getByRole('link', { name: 'Daftar Toko Online' }).first().click();
    await press(page, 'Mulai Daftar');
    await field(page, 'Nomor WhatsApp').fill('0812-7788-9900');
    await press(page, 'Lanjut');
    expect(await field(page, 'Detail Alamat').inputValue()).toBe('Jl. Braga 21');
    await press(page, 'Pilih di Peta');
    await movePin('(-6.90340, 107.61810)');
    await press(page, 'Aktifkan Toko Online');
    await page.getByText('Toko online berhasil diaktifkan!').waitFor();
    expect(records('shipping-addresses').all()).toHaveLength(1);
    expect(pinAt()).toBe(108);

    // The shop moves. Its old point on the map is warned of until a new one is picked.
    await goTo(page, '/expeditions');
    await choosePlace('Tebet');
    await press(page, 'Simpan');
    await page.getByText('Alamat berhasil diperbarui').waitFor();
    expect(records('settings').get('shipping')!.komshipOriginId).toBe('31011');
    await reload(page);
    const warning = page.getByText('Cek lagi titik peta di atas');
    await press(page, 'Batal');
    await warning.waitFor();
    await press(page, 'Ubah');
    await press(page, 'Gunakan Lokasi Ini');
    await warning.waitFor({ state: 'detached' });
    await expect
      .poll(() => records('settings').get('online'))
      .toMatchObject({ originLat: -6.2365, originLng: 106.8486 });

    await choosePlace('Gubeng');
    await movePin('(-7.27340, 112.75160)');
    await press(page, 'Simpan');
    await expect.poll(pinAt).toBe(113);
    await warning.waitFor({ state: 'detached' });
  },
);

journey('who types kilograms where grams are asked for gets no price for a letter', async ({ openApp }) => {
  const page = await openApp('/cek-ongkir', { as: 'owner' });
  const asked: string[] = [];
  page.on('request', (request) => request.url().endsWith('/shipping/calculate') && asked.push(request.url()));
  await page.getByRole('tab', { name: 'Nasional' }).click();
  const to = page.getByRole('searchbox').last();
  await to.fill('Gubeng');
  await page.getByRole('listitem').getByRole('button', { name: 'Gubeng' }).first().click();
  const weight = field(page, 'Berat (gram)');
  await weight.fill('1,5');
  await press(page, 'Cek Ongkir');
  await expect.poll(() => weight.evaluate((input) => input === document.activeElement)).toBe(true);
  await weight.fill('1500');
  await press(page, 'Cek Ongkir');
  await page.getByText('JNE').first().waitFor();
  expect(asked).toHaveLength(1);
});
