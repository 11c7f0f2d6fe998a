import { expect } from 'vitest';
import { journey } from './journey.ts';

journey('the preview shows one screen in two sizes, which follow each other', async ({ openApp }) => {
  const page = await openApp('/preview', { as: 'owner', width: 1280 });
  const desktop = page.frameLocator('iframe[title="Desktop preview"]');
  const phone = page.frameLocator('iframe[title="Mobile preview"]');
  const addressOf = (title: string) =>
    page.getByTitle(title).evaluate((frame: HTMLIFrameElement) => frame.contentWindow!.location.pathname);
  await phone.getByRole('heading', { name: /Siti Rahmawati/ }).waitFor();

  await desktop.getByRole('link', { name: 'Manajemen Meja' }).click();
  await phone.getByRole('heading', { name: 'Manajemen Meja' }).waitFor();
  await page.getByRole('button', { name: 'Manajemen Meja' }).waitFor();

  // The phone stays, and what is made anew opens where the desktop went.
  await page.getByRole('button', { name: 'Sync: ON' }).click();
  await desktop.getByRole('link', { name: 'Voucher & Poin' }).click();
  await page.getByRole('button', { name: '/vouchers (saat ini)' }).waitFor();
  expect(await addressOf('Mobile preview')).toMatch(/^\/tables/);
  await page.keyboard.press('Control+r');
  await expect.poll(() => addressOf('Mobile preview')).toMatch(/^\/vouchers/);

  await page.getByRole('button', { name: 'Mart', exact: true }).click();
  await expect.poll(() => addressOf('Desktop preview')).toMatch(/^\/mart/);
  await page.evaluate(() => window.postMessage({ type: 'kal-preview-nav', path: 7 }, location.origin));
  await page.getByRole('tab', { name: 'Tablet ↔' }).click();
  await page.getByText('1024 × 768').waitFor();
});
