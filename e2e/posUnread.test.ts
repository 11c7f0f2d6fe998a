import { expect } from 'vitest';
import { journey } from './journey.ts';
import { goTo } from './pages.ts';

journey(
  'what the cashier could not read is no empty shop, and is asked for again',
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 503/);
    const fail = (path: string) => backend.faults.add({ kind: 'error', status: 503, path });
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

    let answerAgain = fail('/products/pos');
    const stopBills = fail('/held-bills');
    const stopNotices = fail('/store/notifications');
    const stopShift = fail('/shifts/current');
    const page = await openApp('/pos', { as: 'owner' });
    await page.getByText('Gagal memuat produk').waitFor();
    answerAgain();
    await press('Coba lagi');
    await page.getByRole('button', { name: /Kopi Hitam Saset/ }).waitFor();

    expect(await page.getByText('Belum ada shift').count()).toBe(0);
    stopShift();
    await page.getByRole('button', { name: /^Notifikasi/ }).click();
    await page.getByText('Server sedang sibuk').waitFor();
    expect(await page.getByRole('button', { name: 'Tandai dibaca' }).count()).toBe(0);
    stopNotices();
    await press('Coba lagi');
    await page.getByText('belum dibaca').waitFor();
    await press('Tutup');

    await press('Bill tersimpan');
    await page.getByText('Gagal memuat bill').waitFor();
    stopBills();
    await press('Coba lagi');
    await page.getByText('Belum ada bill tersimpan').waitFor();

    const customer = backend.db.table('customers', 'toko-berkah').find(({ address }) => !address);
    await page.evaluate((customerId) => {
      const { storeId, outletId } = JSON.parse(localStorage.kalvoro_scope);
      sessionStorage.pos_shipping_ctx = JSON.stringify({ place: `${storeId}/${outletId}`, customerId });
    }, customer!.id);
    answerAgain = fail(`/customers/${customer!.id}/addresses`);
    await goTo(page, '/pos/shipping');
    await page.getByText('Gagal memuat alamat').waitFor();
    answerAgain();
    await press('Coba lagi');
    await page.getByText('belum punya alamat tersimpan').waitFor();

    await press('Isi manual');
    const place = page.getByRole('searchbox', { name: 'Cari lokasi tujuan di peta…' });
    await place.fill('Beji');
    await place.press('Enter');
    answerAgain = fail('/shipping/distance-quote');
    await press('Hitung Ongkir');
    await page.getByRole('alert').waitFor();
    answerAgain();
    await press('Hitung Ongkir');
    await page.getByRole('button', { name: /Antar Jauh/ }).waitFor();
  },
);
