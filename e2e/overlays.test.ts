import type { Page } from 'playwright-core';
import { describe, expect } from 'vitest';
import { kitJourney } from './kit.ts';
import { untilTrue } from './pages.ts';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const dialogs = (page: Page) => page.getByRole('dialog').count();
const entries = (page: Page) => page.evaluate(() => history.length);
/** Back as a person presses it: the page may be left. */
const back = (page: Page) => page.goBack({ waitUntil: 'commit' });
const placeOf = async (page: Page, name: string) =>
  (await page.getByRole('button', { name }).first().boundingBox())!.y;
/** The kit's lists come a moment later, and everything below them moves. */
const untilStill = (page: Page) =>
  untilTrue(
    page,
    async (pause) => {
      const height = document.documentElement.scrollHeight;
      await new Promise((later) => setTimeout(later, pause));
      return height === document.documentElement.scrollHeight;
    },
    500,
  );
const isOnKit = (page: Page) => new URL(page.url()).pathname === '/__kit';

describe('overlays and the browser history', () => {
  kitJourney('five dialogs closed by their button leave one entry', async ({ openApp }) => {
    const page = await openApp('/__kit');
    const before = await entries(page);
    for (let i = 0; i < 5; i++) {
      await press(page, 'Formulir');
      await press(page, 'Tutup');
      expect(await dialogs(page)).toBe(0);
    }
    expect(await entries(page)).toBe(before + 1);

    await back(page);
    expect(isOnKit(page)).toBe(true);
    await back(page);
    expect(isOnKit(page)).toBe(false);
  });

  kitJourney('Back closes a dialog and keeps the page as it was', async ({ openApp }) => {
    const page = await openApp('/__kit');
    await untilStill(page);
    await page.getByLabel('Nama produk').fill('Kopi susu');
    await press(page, 'Langkah berikut');
    const place = await placeOf(page, 'Langkah berikut');

    await back(page);
    await expect.poll(() => dialogs(page)).toBe(0);
    expect(await page.getByLabel('Nama produk').inputValue()).toBe('Kopi susu');
    expect(await placeOf(page, 'Langkah berikut')).toBe(place);

    await back(page);
    expect(isOnKit(page)).toBe(false);
  });

  kitJourney('a sheet hands its entry to the dialog that its action opens', async ({ openApp }) => {
    const page = await openApp('/__kit');
    const before = await entries(page);
    await press(page, 'Menu tindakan');
    await press(page, 'Hapus');
    expect(await page.getByRole('dialog', { name: 'Hapus produk?' }).isVisible()).toBe(true);
    expect(await dialogs(page)).toBe(1);
    expect(await entries(page)).toBe(before + 1);

    await back(page);
    await expect.poll(() => dialogs(page)).toBe(0);
    await back(page);
    expect(isOnKit(page)).toBe(false);
  });

  kitJourney('one Back closes a dialog and the one over it', async ({ openApp }) => {
    const page = await openApp('/__kit');
    await untilStill(page);
    await press(page, 'Formulir');
    await press(page, 'Hapus satuan');
    expect(await dialogs(page)).toBe(2);
    const place = await placeOf(page, 'Langkah berikut');

    await back(page);
    await expect.poll(() => dialogs(page)).toBe(0);
    expect(isOnKit(page)).toBe(true);
    expect(await placeOf(page, 'Langkah berikut')).toBe(place);
  });

  kitJourney('a dialog stays when the one over it is cancelled', async ({ openApp }) => {
    const page = await openApp('/__kit');
    await press(page, 'Formulir');
    await press(page, 'Hapus satuan');
    await press(page, 'Batal');
    expect(await dialogs(page)).toBe(1);
    expect(await page.evaluate(() => document.body.style.overflow)).toBe('hidden');

    await back(page);
    await expect.poll(() => dialogs(page)).toBe(0);
    expect(isOnKit(page)).toBe(true);
    expect(await page.evaluate(() => document.body.style.overflow)).toBe('');
  });

  kitJourney('a panel that exists only while shown closes with Back', async ({ openApp }) => {
    const page = await openApp('/__kit');
    const before = await entries(page);
    await press(page, 'Panel penuh');
    await press(page, 'Tutup panel');
    await press(page, 'Panel penuh');
    expect(await entries(page)).toBe(before + 1);
    await back(page);
    await page.getByRole('button', { name: 'Tutup panel' }).waitFor({ state: 'detached' });
    expect(isOnKit(page)).toBe(true);
  });

  kitJourney('leaving after a dialog and coming back keeps the place', async ({ openApp }) => {
    const page = await openApp('/__kit');
    await press(page, 'Langkah berikut');
    await press(page, 'Batal');
    const link = page.getByRole('link', { name: 'Masuk' });
    await link.click();
    await page.waitForURL('**/login');

    await page.goBack();
    await link.waitFor();
    await expect.poll(async () => (await link.boundingBox())!.y).toBeLessThan(844);
  });
});

describe('dialogs', () => {
  kitJourney('only the close button and Back close a strict one', async ({ openApp }) => {
    const page = await openApp('/__kit');
    await press(page, 'Latar tidak menutup');
    await page.keyboard.press('Escape');
    await page.mouse.click(10, 10);
    expect(await dialogs(page)).toBe(1);
    await press(page, 'Tutup');

    await press(page, 'Formulir');
    await page.keyboard.press('Escape');
    expect(await dialogs(page)).toBe(1);
    await page.mouse.click(10, 10);
    expect(await dialogs(page)).toBe(0);
  });

  kitJourney('the focus moves into a dialog and back', async ({ openApp }) => {
    const page = await openApp('/__kit', { width: 1280 });
    const focused = () => page.evaluate(() => document.activeElement?.textContent ?? '');
    await page.getByRole('button', { name: 'Menu tindakan' }).press('Enter');
    expect(await focused()).toContain('Nonaktifkan');
    await page.getByRole('button', { name: 'Hapus', exact: true }).last().press('Enter');
    expect(await focused()).toContain('Hapus produk?');
    await page.getByRole('button', { name: 'Batal' }).last().press('Enter');
    expect(await focused()).toBe('Menu tindakan');
  });

  for (const width of [390, 1280] as const)
    kitJourney(`a long one scrolls between its title and its footer at ${width} px`, async ({ openApp }) => {
      const page = await openApp('/__kit', { width });
      await press(page, 'Isi panjang');
      await page.getByText('Baris 40').scrollIntoViewIfNeeded();
      const dialog = page.getByRole('dialog');
      await dialog.evaluate((panel) => Promise.all(panel.getAnimations().map((one) => one.finished)));
      const panel = (await dialog.boundingBox())!;
      const screen = page.viewportSize()!;
      expect(panel.height / screen.height).toBeLessThanOrEqual(width === 390 ? 0.92 : 0.9);
      expect(panel.width).toBe(width === 390 ? 390 : 448);
      if (width === 390) expect(panel.y + panel.height).toBe(screen.height);
      for (const name of ['Tutup', 'Simpan']) {
        const button = (await dialog.getByRole('button', { name }).boundingBox())!;
        expect(button.y).toBeGreaterThanOrEqual(panel.y);
        expect(button.y + button.height).toBeLessThanOrEqual(panel.y + panel.height);
      }
    });
});

describe('searchable select', () => {
  const rows = (page: Page) => page.locator('[popover] button').allTextContents();

  kitJourney('finds any part of a name, and each opening starts afresh', async ({ openApp }) => {
    const page = await openApp('/__kit');
    const select = page.getByRole('button', { name: /^Kategori/ });
    await select.click();
    expect(await rows(page)).toHaveLength(9);

    await page.keyboard.type('MAN');
    // The select stands in a form, which Enter must not send.
    await page.keyboard.press('Enter');
    expect(await rows(page)).toEqual([
      'Kosongkan pilihan',
      'Minuman',
      'Perlengkapan mandi dan cuci untuk rumah tangga besar',
    ]);
    await page.keyboard.type(' ');
    expect(await rows(page)).toEqual(['Kosongkan pilihan']);
    await page.getByText('Tidak ada hasil').last().waitFor();

    await page.getByRole('heading', { name: 'Selects' }).click();
    expect(await rows(page)).toEqual([]);
    await select.click();
    expect(await rows(page)).toHaveLength(9);
    await press(page, 'Minuman');
    expect(await select.textContent()).toBe('Minuman');

    await select.click();
    await press(page, 'Kosongkan pilihan');
    expect(await select.textContent()).toBe('Pilih…');
    await select.click();
    expect(await rows(page)).toHaveLength(8);
  });

  for (const [room, opens] of [
    [279, 'upward'],
    [280, 'downward'],
  ] as const)
    kitJourney(`opens ${opens} with ${room} px below it`, async ({ openApp }) => {
      const page = await openApp('/__kit');
      const select = page.getByRole('button', { name: /^Kategori/ });
      await select.evaluate((button, wanted) => {
        const below = window.innerHeight - button.getBoundingClientRect().bottom;
        window.scrollBy(0, wanted - below);
      }, room);
      await select.click();
      const button = (await select.boundingBox())!;
      const panel = (await page.locator('[popover]').boundingBox())!;
      expect(panel.width).toBe(button.width);
      if (opens === 'upward') expect(panel.y + panel.height).toBeCloseTo(button.y - 4);
      else expect(panel.y).toBeCloseTo(button.y + button.height + 4);
    });
});
