import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { parseXlsx } from '#ui/xlsx/parseXlsx.ts';
import { dialog, field, press } from './controls.ts';
import { journey } from './journey.ts';
import { untilLive } from './pages.ts';
import { fillSignIn } from './session.ts';

const SHOP = 'toko-berkah';

async function openStore(page: Page, name: string) {
  await page.getByRole('searchbox').filter({ visible: true }).fill(name);
  await page.getByText('Siti Rahmawati').filter({ visible: true }).click();
  await dialog(page).getByText('Fitur Toko').waitFor();
}

journey(
  "the platform's owner finds a shop, switches a module on, and looks at it from inside",
  async ({ openApp, expectErrors }) => {
    // Operators have no store to read settings of.
    expectErrors(/status of 403/);
    const page = await openApp('/sa/semua-toko', { as: 'platformOwner' });
    await openStore(page, 'siti');
    const module = dialog(page).getByRole('switch', { name: 'Simpan Barang Berharga' });
    await module.click();
    await expect.poll(() => module.getAttribute('aria-checked')).toBe('true');

    await dialog(page).getByRole('button', { name: 'Masuk ke toko' }).click();
    await page.waitForURL('**/dashboard');
    await untilLive(page);
    const reminder = page.getByText('masuk sebagai Toko Berkah');
    await reminder.waitFor();
    await page.getByRole('link', { name: 'Menu' }).click();
    await page.getByText('Surat Gadai').waitFor();
    await page.goto('/pos');
    await reminder.waitFor();

    await press(page, /^Keluar/);
    await page.waitForURL('**/sa/semua-toko');
    await untilLive(page);
    await page.getByRole('heading', { name: 'Semua Toko' }).filter({ visible: true }).waitFor();
    expect(await reminder.count()).toBe(0);
  },
);

journey(
  'a correction of tokens counts once when its answer is lost; one in doubt points to the history',
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of (403|504)/);
    const credit = () => backend.db.table('stores').get(SHOP)!.credit;
    const before = credit();
    const page = await openApp('/sa/semua-toko', { as: 'platformOwner' });
    await openStore(page, 'berkah');
    await press(page, 'Kelola');
    const fill = async () => {
      await field(page, 'Jumlah').fill('50.000');
      await field(page, 'Alasan').fill('Transfer BCA a.n. Siti');
    };
    await fill();
    backend.faults.add({ kind: 'lost', path: `/platform/stores/${SHOP}/credit`, method: 'POST', times: 1 });
    await press(page, 'Tambah Rp 50.000');
    await page.getByText('Saldo diperbarui').waitFor();
    expect(credit()).toBe(before + 50_000);
    await dialog(page).getByText('+Rp50.000').waitFor();
    expect(await field(page, 'Jumlah').inputValue()).toBe('');

    await fill();
    await dialog(page).getByText('Kurangi').click();
    backend.faults.add({
      kind: 'error',
      status: 504,
      path: `/platform/stores/${SHOP}/credit`,
      method: 'POST',
    });
    await press(page, 'Kurangi Rp 50.000');
    await page.getByText('Periksa riwayat di bawah dulu').waitFor();
    backend.faults.clear();
    await press(page, 'Kurangi Rp 50.000');
    await expect.poll(credit).toBe(before);
  },
);

journey(
  'a suspended shop is out at once, and leaves the list of active ones',
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 40[13]/);
    const owner = await openApp('/customers', { as: 'otherOwner' });
    const page = await openApp('/sa/semua-toko', { as: 'platformOwner', width: 1280 });
    await press(page, 'Filter');
    await press(page, 'Aktif');
    await page.keyboard.press('Escape');
    const row = page.getByRole('row', { name: 'Kopi Senja' });
    await row.getByRole('button', { name: 'Suspend' }).click();
    await dialog(page).getByRole('button', { name: 'Suspend' }).click();
    await row.waitFor({ state: 'detached' });

    await owner.reload({ waitUntil: 'commit' });
    await owner.waitForURL('**/login');
    await untilLive(owner);
    await fillSignIn(owner, 'kedua@kalvoro.test');
    await owner.getByText('Toko ini sedang ditangguhkan').waitFor();
    expect(backend.db.table('stores').get('kopi-senja')!.isActive).toBe(false);
  },
);

journey(
  'an operator sees and exports the stores, but changes none',
  async ({ openApp, backend, expectErrors }) => {
    expectErrors(/status of 403/);
    const page = await openApp('/sa/semua-toko', { as: 'operator', width: 1280 });
    await page.getByRole('row', { name: 'Toko Berkah' }).click();
    expect(await page.getByRole('button', { name: /Detail|Suspend|Masuk/ }).count()).toBe(0);

    const download = page.waitForEvent('download');
    await press(page, 'Ekspor Excel');
    const file = await download;
    expect(file.suggestedFilename()).toMatch(/^daftar-toko-\d{4}-\d\d-\d\d\.xlsx$/);
    const [head, ...rows] = await parseXlsx(new Blob([readFileSync(await file.path())]));
    expect(head).toContain('Tanggal Bergabung');
    const names = backend.db
      .table('stores')
      .all()
      .map(({ name }) => name);
    expect(rows.map(([name]) => name).sort()).toEqual(names.sort());
  },
);
