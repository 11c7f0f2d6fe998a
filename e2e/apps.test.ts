import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Backend } from '../backend/server.ts';
import { dialog, field, press } from './controls.ts';
import { journey } from './journey.ts';
import { reload } from './pages.ts';

const button = (page: Page, name: string | RegExp) => dialog(page).getByRole('button', { name, exact: true });

/** Has the next build run until told to end: it could be done before a busy machine has looked at it. */
async function holdNextBuild({ db }: Backend, order: () => Promise<void>): Promise<() => void> {
  const builds = db.table('builds');
  const before = builds.all().length;
  await order();
  await expect.poll(() => builds.all().length).toBe(before + 1);
  const { id } = builds.all().at(-1)!;
  builds.update(id, { startsAt: Date.now(), endsAt: Date.now() + 600_000 });
  return () => void builds.update(id, { endsAt: Date.now() });
}

/** Nobody has to wait for it. */
const buildAtOnce = async (backend: Backend, order: () => Promise<void>) =>
  (await holdNextBuild(backend, order))();

journey(
  "a shop's app is built once though the answer is lost, and a phone can get its file",
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 403/);
    const builds = () => backend.db.table('builds').where(({ app }) => app === 'toko:toko-berkah');
    const before = builds().length;
    const page = await openApp('/sa/twa', { as: 'platformOwner', width: 1280 });
    await page.getByRole('tab', { name: 'TWA (Lama)' }).click();
    backend.faults.add({ kind: 'lost', path: '/platform/twa/build', method: 'POST', times: 1 });
    const row = page.getByRole('row', { name: 'Toko Berkah' });
    const endBuild = await holdNextBuild(backend, () => row.getByRole('button', { name: /^APK/ }).click());
    await dialog(page).getByText('Sedang berjalan').waitFor();
    // Reads that fail say nothing of the build.
    backend.faults.add({ kind: 'none', path: '/platform/twa/builds', times: 2 });
    backend.faults.add({ kind: 'error', path: '/platform/twa/builds', times: 2 });
    endBuild();
    const link = dialog(page).getByRole('link', { name: 'Buka Link APK' });
    await link.waitFor();
    expect(await link.getAttribute('href')).toBe(`${new URL(page.url()).origin}/downloads/toko-berkah.apk`);
    await dialog(page)
      .getByRole('img', { name: /downloads\/toko-berkah.apk$/ })
      .waitFor();
    expect(builds().length).toBe(before + 1);
  },
);

journey(
  'an upload that Google Play refuses says why, also after a reload, and its log opens at its end',
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 403/);
    const page = await openApp('/sa/twa', { as: 'platformOwner', width: 1280 });
    const row = page.getByRole('row', { name: 'Toko Berkah' });
    const start = async () => {
      await row.getByRole('button', { name: /^Alternatif TWA/ }).click();
      return button(page, 'Build AAB (Play Store)');
    };
    await buildAtOnce(backend, async () => (await start()).click());
    await dialog(page).getByText('sudah live di Play Store (production).').waitFor();
    await dialog(page)
      .getByRole('switch', { name: /^Naikkan versi/ })
      .click();
    const endBuild = await holdNextBuild(backend, () => button(page, 'Build AAB (Play Store)').click());
    await button(page, 'Membangun…').first().waitFor();

    await reload(page);
    // It still runs, and who looks at it can't start a second one.
    await row.getByText('Lihat log').click();
    expect(await button(page, 'Membangun…').first().isDisabled()).toBe(true);
    endBuild();
    await press(page, 'Tutup');
    await row.getByText('Gagal').waitFor();
    await row.getByText('Lihat log').click();
    await dialog(page)
      .getByText(/versi \d+ sudah pernah dipakai/)
      .first()
      .waitFor();
    await dialog(page).getByText('Lihat log build').click();
    const log = dialog(page).getByRole('log');
    const left = () => log.evaluate((box) => box.scrollHeight - box.scrollTop - box.clientHeight);
    await expect.poll(left).toBeLessThan(2);
    expect(await log.evaluate((box) => box.scrollTop)).toBeGreaterThan(0);
    expect(backend.db.table('builds').all().at(-1)).toMatchObject({ bumpVersion: false });
  },
);

journey('the icon that is uploaded is the one on the screen', async ({ openApp, backend, expectErrors }) => {
  expectErrors(/status of 403/);
  const page = await openApp('/sa/twa', { as: 'platformOwner' });
  await page.getByText('Kopi Senja').click();
  await press(page, 'Atur Branding');
  const picture = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 60, height: 30 });
    const surface = canvas.getContext('2d')!;
    surface.fillStyle = '#c62828';
    surface.fillRect(0, 0, 60, 30);
    return canvas.toDataURL().split(',')[1]!;
  });
  const choose = (name: string, mimeType: string) =>
    page
      .locator('input[type=file]')
      .setInputFiles({ name, mimeType, buffer: Buffer.from(picture, 'base64') });
  await choose('catatan.txt', 'text/plain');
  await page.getByText('File harus berupa gambar').waitFor();
  await choose('logo.png', 'image/png');
  await dialog(page).getByTitle('Gelap').click();
  for (let presses = 0; presses < 10; presses++) await press(page, 'Perkecil');
  const shown = await dialog(page)
    .locator('canvas')
    .evaluate((canvas: HTMLCanvasElement) => canvas.toDataURL('image/png').split(',')[1]);
  await field(page, 'Nama Aplikasi').fill('Senja');
  await press(page, 'Simpan');
  await page.getByText('Branding aplikasi disimpan').waitFor();

  const store = backend.db.table('stores').get('kopi-senja')!;
  expect(store.appName).toBe('Senja');
  const stored = backend.db.file(store.appIconUrl.split('/').at(-1))!;
  expect(Buffer.from(stored.bytes).toString('base64')).toBe(shown);
  const colours = await page.evaluate(async (png) => {
    const icon = new Image();
    icon.src = `data:image/png;base64,${png}`;
    await icon.decode();
    const canvas = Object.assign(document.createElement('canvas'), { width: 512, height: 512 });
    const surface = canvas.getContext('2d')!;
    surface.drawImage(icon, 0, 0);
    return [10, 256].map((at) => [...surface.getImageData(at, 256, 1, 1).data]);
  }, shown);
  expect(colours).toEqual([
    [17, 24, 39, 255],
    [198, 40, 40, 255],
  ]);
});

journey(
  'an app runs on the phone that is chosen, and on none that was unplugged',
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 403/);
    const phones = backend.db.table('buildPhones');
    phones.insert({ id: 'second', model: 'Infinix Hot 40', state: 'device' });
    const page = await openApp('/sa/admin-app', { as: 'platformOwner' });
    await press(page, 'Jalankan di Device');
    const install = button(page, 'Install & Jalankan');
    await dialog(page).getByText('Infinix Hot 40').click();
    await buildAtOnce(backend, () => button(page, 'Build + Install & Jalankan').click());
    await page.getByText('App berjalan di device').waitFor();
    await dialog(page).getByText('di Infinix Hot 40').waitFor();

    phones.remove('second');
    await install.click();
    await page.getByText('Install / launch gagal').waitFor();
    await dialog(page).getByText("device 'second' not found").waitFor();
    phones.insert({ id: 'third', model: 'Vivo Y17s', state: 'device' });
    await press(page, 'Refresh');
    await dialog(page).getByText('Vivo Y17s').waitFor();
    expect(await install.isDisabled()).toBe(true);
    for (const { id } of phones.all()) phones.update(id, { state: 'unauthorized' });
    await press(page, 'Refresh');
    await dialog(page).getByText('Ada device unauthorized').waitFor();
  },
);

journey(
  "a brand's app keeps the package id that it got meanwhile when only its switch is turned",
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 403/);
    const page = await openApp('/sa/admin-app', { as: 'platformOwner' });
    await press(page, 'Pengaturan app Warungku Kasir');
    backend.db.table('brands').update('warungku', { appPackageId: 'test.warungku.kasir' });
    await dialog(page).getByRole('switch').click();
    await press(page, 'Simpan');
    await press(page, 'Upload Play');
    await buildAtOnce(backend, () => button(page, 'Upload Play').click());
    await dialog(page).getByText('AAB selesai dibuild & sudah diunggah ke Google Play.').waitFor();
    expect(backend.db.table('builds').all().at(-1)).toMatchObject({
      packageId: 'test.warungku.kasir',
      publish: true,
    });

    await press(page, 'Tutup');
    await press(page, 'Publish Update');
    await page.getByText(/^Update terkirim. Versi \d+/).waitFor();
    expect(backend.db.table('bundlesOnAir').get('warungku')).toBeDefined();
  },
);

journey(
  "a new shop app can't take over the key of another, and its build is followed over a reload",
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 403/);
    const apps = backend.db.table('customApps');
    const page = await openApp('/sa/admin-app', { as: 'platformOwner' });
    await press(page, 'Tambah');
    await field(page, 'Kunci').fill('Berkah');
    await dialog(page).getByRole('searchbox').fill('kopi');
    await dialog(page).getByRole('button', { name: 'Kopi Senja' }).click();
    await press(page, 'Simpan');
    await page.getByText('Kunci "berkah" sudah dipakai Toko Berkah').waitFor();
    expect(apps.get('id.kalvoro.custom.berkah')!.storeId).toBe('toko-berkah');

    await field(page, 'Kunci').fill('senja');
    // Saved without an answer, the app that has the key by then is this one.
    const answerAgain = backend.faults.add({ kind: 'lost', method: 'PUT', path: '/platform/custom-apps' });
    await press(page, 'Simpan');
    await page.getByText('Tidak ada koneksi internet').waitFor();
    answerAgain();
    await press(page, 'Simpan');
    await page.getByText('Aplikasi kustom disimpan').waitFor();
    expect(apps.get('id.kalvoro.custom.senja')).toMatchObject({
      storeId: 'kopi-senja',
      brandName: 'Kopi Senja',
    });
    const row = page.getByRole('listitem').filter({ hasText: 'id.kalvoro.custom.senja' });
    const endBuild = await holdNextBuild(backend, () =>
      row.getByRole('button', { name: 'Build APK' }).click(),
    );
    await page.getByText('Build Kopi Senja v1.0.0 dimulai').waitFor();
    await reload(page);
    await row.getByRole('button', { name: 'Membangun…' }).waitFor();
    endBuild();
    await page.getByText('APK Kopi Senja siap diunduh.').waitFor();
    await row.getByRole('link', { name: 'Unduh APK v1.0.0 (vc1)' }).waitFor();
  },
);
