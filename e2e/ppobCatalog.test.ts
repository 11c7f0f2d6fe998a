import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './journey.ts';

const OPERATOR = { as: 'platformOwner', width: 1280 } as const;

const cell = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

function changesOf(page: Page) {
  const changes: Record<string, unknown>[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PATCH') changes.push(request.postDataJSON());
  });
  return changes;
}

/** As a spreadsheet puts it on the clipboard. */
async function paste(page: Page, name: string, text: string) {
  await cell(page, name).evaluate((input, plain) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', plain);
    input.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
  }, text);
}

journey('an operator reprices the catalogue, and the stores pay it', async ({ openApp, backend }) => {
  const page = await openApp('/sa/ppob-katalog', OPERATOR);
  const changes = changesOf(page);
  const name = 'Pulsa Telkomsel 5.000';

  // Locked, passed through, emptied by one stray letter: nothing is sent.
  await cell(page, `Nominal ${name}`).click();
  for (let col = 0; col < 6; col++) await page.keyboard.press('ArrowRight');
  await page.keyboard.type('x');
  await page.keyboard.press('Enter');
  expect(await cell(page, `Harga Jual ${name}`).inputValue()).toBe('Rp5.400');
  await cell(page, `Nama ${name}`).fill('  ');
  await page.keyboard.press('Enter');
  expect(await cell(page, `Nama ${name}`).inputValue()).toBe(name);
  expect(changes).toEqual([]);

  // A margin typed right after the buy price counts from the new one, even while the backend is slow.
  await button(page, 'Harga Beli Terkunci').click();
  await button(page, 'Buka Kunci').click();
  backend.faults.add({ kind: 'slow', delay: 700, method: 'PATCH', path: '/ppob/catalog-rows', times: 1 });
  await cell(page, `Harga Beli ${name}`).fill('6.000');
  await cell(page, `Margin ${name}`).fill('200');
  expect(await cell(page, `Harga Jual ${name}`).inputValue()).toBe('Rp6.200');
  await page.keyboard.press('Enter');
  await expect.poll(() => changes).toMatchObject([{ buyPrice: 6000, sellPrice: 6150 }, { sellPrice: 6200 }]);

  const store = await openApp('/ppob', { as: 'owner', width: 1280 });
  await store.getByRole('row', { name }).getByText('Rp6.200').waitFor();
});

journey(
  'what was switched off stays in view, and all at once is asked about',
  async ({ openApp, backend }) => {
    const page = await openApp('/sa/ppob-katalog', OPERATOR);
    const active = () => backend.db.table('ppobProducts').where(({ status }) => status === 'active').length;
    const before = active();
    const toggle = page.getByRole('switch', { name: 'Active Token PLN 20.000' });
    await toggle.click();
    await expect.poll(active).toBe(before - 1);
    expect(await toggle.getAttribute('aria-checked')).toBe('false');
    await button(page, 'PLN').first().click();
    await expect.poll(() => toggle.count()).toBe(0);

    await button(page, 'Nonaktifkan 5').click();
    await button(page, 'Batal').click();
    expect(active()).toBe(before - 1);
    await button(page, 'Nonaktifkan 5').click();
    await page.getByRole('dialog').getByRole('button', { name: 'Nonaktifkan 5' }).click();
    await page.getByText('5 produk dinonaktifkan').waitFor();
    expect(active()).toBe(before - 6);
  },
);

journey('pasted rows are checked before they are sold', async ({ openApp, backend }) => {
  const page = await openApp('/sa/ppob-katalog', OPERATOR);
  const products = backend.db.table('ppobProducts');
  await button(page, 'Tambah Baris').click();
  await paste(
    page,
    'Kode 1',
    'AX5\tPulsa Axis 5.000\t5000\t5.100\nAX10\tPulsa Axis 10.000\t10000\t10100\nKode\tNama\n',
  );
  await page.getByText('2 baris siap disimpan').waitFor();
  await button(page, 'Simpan Semua (2)').click();
  await page.getByText('5.100 dibaca 5,1').waitFor();
  await button(page, 'Batal').click();
  await cell(page, 'Harga Beli 1').fill('5100');
  await button(page, 'Simpan Semua (2)').click();
  await page.getByText('2 baris berhasil ditambahkan').waitFor();
  expect(products.find(({ name }) => name === 'Pulsa Axis 5.000')).toMatchObject({
    cost: 5200,
    nominal: 5000,
  });

  // The head of the table stays behind, and is not thrown away unasked.
  await button(page, 'Tutup').click();
  await button(page, 'Lanjut mengisi').click();
  expect(await cell(page, 'Kode 1').inputValue()).toBe('Kode');
  await button(page, 'Tutup').click();
  await button(page, 'Buang').click();
  await expect.poll(() => cell(page, 'Kode 1').count()).toBe(0);
});
