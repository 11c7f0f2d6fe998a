import { expect } from 'vitest';
import type { Backend } from '../backend/server.ts';
import { tile } from './controls.ts';
import { journey } from './journey.ts';
import { goTo, untilLive } from './pages.ts';
import { visitStore } from './session.ts';

const NEWER = '20270131091500';

function publish({ db }: Backend, version = NEWER, url = `https://files.test/${version}.zip`) {
  const bundles = db.table('bundlesOnAir');
  bundles.remove('official');
  bundles.insert({ id: 'official', version, url, checksum: 'c0ffee' });
}

journey('new screens take over only when nothing would be lost', async ({ openPhone, backend }) => {
  publish(backend);
  const { page, phone } = await openPhone('/pos', { as: 'owner' });
  await expect
    .poll(() => phone.downloads)
    .toEqual([
      { id: `bundle-${NEWER}`, version: NEWER, url: `https://files.test/${NEWER}.zip`, checksum: 'c0ffee' },
    ]);
  const leaveApp = async () => {
    await phone.setActive(false);
    await page.waitForTimeout(300);
    await phone.setActive(true);
    return phone.bundle.version;
  };
  // In the middle of a sale the cashier looks for the money in the bank's app.
  await tile(page, 'Kopi Hitam Saset').tap();
  await page.getByText('Rp 2.000').last().waitFor();
  expect(await leaveApp()).toBe('builtin');
  expect(phone.nextBundle).toBeUndefined();

  await goTo(page, '/dashboard');
  await page.getByRole('button', { name: 'Notifikasi' }).click();
  await page.getByText('Tutup lalu buka lagi aplikasi').waitFor();
  expect(await leaveApp()).toBe('builtin');
  await page.getByRole('dialog').getByRole('button', { name: 'Tutup', exact: true }).click();
  await page.evaluate(() => localStorage.removeItem('pos_live_cart'));
  // Where nobody is served, the cashier needn't be left for it.
  await page.getByRole('link', { name: 'POS' }).click();
  await tile(page, 'Kopi Hitam Saset').waitFor();
  const newStart = page.waitForEvent('load');
  await phone.setActive(false);
  await newStart;
  expect(phone.bundle.version).toBe(NEWER);

  await goTo(page, '/dashboard');
  await page.getByRole('button', { name: 'Menu akun' }).click();
  await page.getByText('patch 31 Jan, 09:15').waitFor();
  await page.getByText('sudah versi terbaru').waitFor();
  expect(phone.downloads).toHaveLength(1);
});

journey(
  'an update fetched by hand runs once the app is closed and opened again',
  async ({ openPhone, backend }) => {
    publish(backend);
    const { page, phone } = await openPhone('/pos', { as: 'owner' });
    const updater = phone.plugins.CapacitorUpdater!;
    const download = updater.download!;
    updater.download = () => {
      throw new Error('Memori HP penuh');
    };
    await goTo(page, '/dashboard');
    const fetchIt = page.getByRole('button', { name: 'Unduh', exact: true });
    await page.getByRole('button', { name: 'Notifikasi' }).click();
    await fetchIt.click();
    await page.getByText('Memori HP penuh').waitFor();
    updater.download = download;
    await fetchIt.click();
    await page.getByText('Tutup lalu buka lagi aplikasi').waitFor();
    expect(phone.bundle.version).toBe('builtin');

    // A closed web view forgets what belongs to its tab.
    await page.evaluate(() => sessionStorage.clear());
    await page.reload({ waitUntil: 'commit' });
    await expect.poll(() => phone.bundle.version).toBe(NEWER);
  },
);

journey('the Back key closes what hangs open, and then leaves at once', async ({ openPhone }) => {
  const { page, phone } = await openPhone('/pembelian', { as: 'owner' });
  await page.getByRole('link', { name: 'Buat PO' }).click();
  const supplier = page.getByRole('button', { name: /^Supplier/ });
  await supplier.click();
  await page.getByRole('button', { name: 'CV Sumber Pangan' }).waitFor();
  await phone.pressBack();
  await page.getByRole('button', { name: 'CV Sumber Pangan' }).waitFor({ state: 'hidden' });
  await supplier.waitFor();

  await page.getByRole('button', { name: 'Tambah Item' }).first().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Tutup' }).click();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await phone.pressBack();
  await page.waitForURL(/\/pembelian\/?$/);
});

journey('screens from an address without encryption are refused', async ({ openPhone, backend }) => {
  publish(backend, NEWER, 'http://files.test/bundle.zip');
  const { page, phone } = await openPhone('/dashboard', { as: 'owner' });
  await page.getByRole('button', { name: 'Notifikasi' }).click();
  await page.getByRole('button', { name: 'Unduh', exact: true }).click();
  await page.getByText('Alamat pembaruan tidak aman').waitFor();
  expect(phone.downloads).toEqual([]);
});

journey(
  'the phone is registered for messages, opens their links safely, and is released at sign-out',
  async ({ openPhone, backend }) => {
    backend.db.table('pushDevices').remove('push-token-1');
    const { page, phone } = await openPhone('/dashboard', { as: 'owner' });
    let released = false;
    phone.plugins.PushNotifications!.unregister = () => {
      released = true;
    };
    await expect
      .poll(() => backend.db.table('pushDevices').get('push-token-1'))
      .toMatchObject({ platform: 'android', storeId: 'toko-berkah' });

    const tap = (link: string) =>
      phone.emit('PushNotifications', 'pushNotificationActionPerformed', {
        notification: { data: { link } },
      });
    await tap('javascript:document.title="x"');
    await tap('/customers?dari=pesan');
    await page.waitForURL(/\/customers\/?\?dari=pesan$/);
    await untilLive(page);

    await page.getByRole('button', { name: 'Menu akun' }).click();
    await page.getByRole('button', { name: 'Keluar', exact: true }).click();
    await page.waitForURL('**/login');
    expect(released).toBe(true);
  },
);

journey(
  'the phone of an operator who visits a store gets none of its messages',
  async ({ openPhone, backend, expectErrors }) => {
    // Operators have no store to read settings of.
    expectErrors(/status of 403/);
    const devices = backend.db.table('pushDevices');
    devices.remove('push-token-1');
    const { page } = await openPhone('/sa/semua-toko', { as: 'operator' });
    await expect.poll(() => devices.get('push-token-1')).toBeDefined();
    devices.remove('push-token-1');

    await visitStore(page, '/dashboard');
    await page.waitForTimeout(2000);
    expect(devices.get('push-token-1')).toBeUndefined();
  },
);
