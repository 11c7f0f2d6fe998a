import { expect } from 'vitest';
import { button, comeBack, press } from './controls.ts';
import { journey } from './journey.ts';

journey(
  'a store is linked with the AI chat service, and works with it in the app',
  async ({ openApp, backend }) => {
    const refuse = (path: string) => backend.faults.add({ kind: 'error', path, times: 9 });
    refuse('/aichat/status');
    const page = await openApp('/integrasi/ai-chat', { as: 'owner', width: 1280 });
    await page.getByText('Gagal memeriksa status.').waitFor();
    // Nobody knows yet.
    expect(await page.getByText(/Belum aktif/).count()).toBe(0);
    backend.faults.clear();
    await press(page, 'Cek ulang');
    await press(page, 'Aktifkan Replyza');
    // In a hurry: the plans must be seen first.
    await button(page, 'Lanjut').dblclick();
    await press(page, 'Aktifkan Gratis');
    await page.waitForURL(/replyza\.localhost.*inbox/);

    refuse('/aichat/handoff');
    await page.getByRole('link', { name: 'Kembali ke toko' }).click();
    await page.getByText('Gagal membuka Replyza. Coba lagi sebentar.').waitFor();
    backend.faults.clear();
    await press(page, 'Coba lagi');
    const frame = page.frameLocator('iframe[title=Replyza]');
    await frame.getByText('Replyza: inbox').waitFor();
    await press(page, 'Analitik');
    await frame.getByText('Replyza: analitik').waitFor();
    await page.getByText('0/50 balasan').waitFor();
    // Meanwhile credit was bought in another tab.
    backend.db.table('settings', 'toko-berkah').update('aichat', { repliesUsed: 50, creditBalance: 25_000 });
    await comeBack(page);
    await page.getByText('50/50 balasan · +25.000 kredit').waitFor();
    await frame.getByText('Replyza: analitik').waitFor();

    // Back leaves the screen, not the page in its frame.
    await page.goBack();
    await page.waitForURL(/replyza\.localhost.*inbox/);
  },
);

journey(
  'the phone app opens the AI chat service outside, and knows of the account afterwards',
  async ({ openPhone }) => {
    const { page, phone } = await openPhone('/integrasi/ai-chat', { as: 'otherOwner' });
    // The app stays where it is when a link opens in the phone's browser.
    await page.route(/replyza\.localhost/, (route) =>
      route.request().frame() === page.mainFrame() ? route.fulfill({ status: 204 }) : route.continue(),
    );
    await press(page, 'Aktifkan Replyza');
    await press(page, 'Lanjut');
    const left = page.waitForRequest(/replyza\.localhost/);
    await press(page, 'Aktifkan Gratis');
    await left;
    await phone.emit('App', 'appStateChange', { isActive: true });
    await page.frameLocator('iframe[title=Replyza]').getByText('Replyza: inbox').waitFor();
  },
);

journey('whoever has gone on to the till is not led away by a late answer', async ({ openApp, backend }) => {
  const page = await openApp('/aichat', { as: 'owner' });
  const answerNow = backend.faults.add({ kind: 'held', path: '/aichat/handoff', times: 1 });
  const answer = page.waitForResponse(/handoff/);
  await press(page, 'Coba Gratis');
  await page.getByRole('link', { name: 'Produk' }).filter({ visible: true }).first().click();
  await page.waitForURL(/products/);
  answerNow();
  await answer;
  await page.waitForTimeout(300);
  expect(page.url()).toMatch(/products/);
});
