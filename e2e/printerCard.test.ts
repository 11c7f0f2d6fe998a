import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { paperText, printOnPaper } from '#printing/testing/paper.ts';
import { startPrintAgent } from '#printing/testing/printAgentServer.ts';
import { press } from './controls.ts';
import { wholeBrowser } from './journey.ts';
import { partJourney } from './kit.ts';

/** The printer settings, which are one card on the phone and another in a browser. */
const cardJourney = partJourney('printerCardApp.tsx').extend(wholeBrowser);

const PHONE = { as: 'owner' } as const;
const saved = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('escpos_printer') ?? 'null'));

async function chooseConnection(page: Page, name: string) {
  await page.getByRole('button', { name: /^Koneksi/ }).click();
  await press(page, name);
}

cardJourney('a phone uses a low-energy printer, then one in the network', async ({ openPhone, backend }) => {
  const { page, phone } = await openPhone('/', PHONE);
  const copy = () => backend.db.table('printers', 'toko-berkah').all()[0]?.printer;
  await page.getByText('RPP02N').waitFor();
  await page.getByText('Bluetooth LE').click();
  await page.getByText('00:11:22:33:44:55 · -50 dBm').waitFor();
  await press(page, 'Hubungkan');
  await page.getByText('RPP02N (terhubung)').waitFor();
  expect(await saved(page)).toMatchObject({ name: 'RPP02N', transport: 'ble' });
  await expect.poll(copy).toEqual({ name: 'RPP02N', address: '00:11:22:33:44:55', transport: 'ble' });
  await page.reload();
  await page.getByText('✓ Terhubung').waitFor();

  await chooseConnection(page, 'Wi-Fi / LAN');
  await press(page, 'Hubungkan');
  await page.getByText('Isi IP address printer dulu').waitFor();
  await page.getByRole('textbox', { name: 'IP Address Printer' }).fill(' 192,168,1,50 ');
  await page.keyboard.press('Enter');
  await page.getByText(/^Gagal terhubung ke printer\. .* di Wi-Fi yang sama/).waitFor();
  phone.printers.push({ name: '', address: '192.168.1.50' });
  await press(page, 'Hubungkan');
  await page.getByText('Terhubung ke 192.168.1.50:9100').first().waitFor();
  const printer = { name: 'Printer 192.168.1.50', address: '192.168.1.50', transport: 'net', port: 9100 };
  expect(await saved(page)).toEqual(printer);
  await expect.poll(copy).toEqual(printer);
  await press(page, 'Test Print');
  await page.getByText('Struk test terkirim ke printer').waitFor();
  expect(phone.printed).toHaveLength(1);
});

cardJourney(
  'only a phone without a printer takes the one of another phone',
  async ({ openPhone, backend }) => {
    const other = { name: 'Depan', address: 'AA:BB', transport: 'classic' };
    const own = { name: 'Dapur', address: '00:11:22:33:44:55' };
    const owner = backend.db.table('users').find(({ email }) => email === 'pemilik@kalvoro.test')!;
    backend.db.table('printers', 'toko-berkah').insert({ id: owner.id, printer: other });

    const { page } = await openPhone('/', PHONE);
    await expect.poll(() => saved(page)).toEqual(other);

    await page.evaluate((printer) => localStorage.setItem('escpos_printer', JSON.stringify(printer)), own);
    await page.reload();
    await page.getByText('Dapur (terhubung)').waitFor();
    expect(await saved(page)).toEqual(own);
  },
);

cardJourney(
  'a computer without the print agent uses the dialog, then prints through it',
  async ({ device, expectErrors }) => {
    expectErrors(/WebSocket connection to .* failed/);
    const agent = await startPrintAgent(['POS-80', 'LX-310']);
    const profile = await device.newProfile({ width: 1280, as: 'owner' });
    await profile.addInitScript((port) => {
      const BrowserSocket = WebSocket;
      window.WebSocket = class extends BrowserSocket {
        constructor() {
          super(`ws://127.0.0.1:${sessionStorage.getItem('agent') ? port : 1}`);
        }
      };
    }, agent.port);
    const page = await profile.newPage();
    await page.goto('/');
    await page.getByText('Belum terpasang', { exact: true }).waitFor();
    await page.getByText('58mm').click();
    await press(page, 'Tes Cetak Struk (58mm)');
    await expect.poll(() => page.locator('iframe').count()).toBe(1);

    await page.evaluate(() => sessionStorage.setItem('agent', 'runs'));
    await press(page, 'Sudah dipasang? Coba lagi');
    await page.getByText('Siap', { exact: true }).waitFor();
    await press(page, 'Tes Cetak Struk (58mm)');
    await page.getByText('Pilih printer struk dulu').waitFor();
    await page.getByRole('combobox').first().selectOption('POS-80');
    await press(page, 'Tes Cetak Struk (58mm)');
    await page.getByText('Tes struk dikirim').waitFor();
    await page.getByRole('combobox').last().selectOption('LX-310');
    await press(page, 'Tes Cetak Faktur');
    await page.getByText('Tes faktur dikirim').waitFor();
    expect(agent.jobs.map(({ printer }) => printer)).toEqual(['POS-80', 'LX-310']);
    expect(paperText(printOnPaper(agent.jobs[0]!.data, 58))).toContain('Kopi Susu - S / Merah');
    await agent.close();
  },
);
