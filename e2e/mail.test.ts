import { expect } from 'vitest';
import { addMail } from '../backend/areas/site.ts';
import { journey } from './journey.ts';

journey(
  'a mail is read, but runs nothing and tells nobody of its reader',
  async ({ openApp, backend, expectErrors }) => {
    // How the browser tells of what it held back.
    expectErrors(/Content Security Policy|'allow-scripts' permission is not set/);
    const owner = backend.db.table('users').find(({ email }) => email.startsWith('pemilik@'))!;
    const spy = `${backend.url}/spy`;
    addMail(backend.db, owner, {
      mailbox: 'inbox',
      from: '"Undian" <undian@jahat.test>',
      to: owner.email,
      subject: 'Anda menang',
      html: `<html><head><meta http-equiv="refresh" content="0;url=${spy}/refresh"><link rel="preconnect" href="${spy}">
      <link rel="stylesheet" href="${spy}/a.css"><style>@import url(${spy}/b.css); p { background: url(${spy}/c.png) }</style>
      <script>parent.hacked = 'script'</script></head><body background="${spy}/d.png" onload="parent.hacked = 'load'">
      <p>Selamat pagi</p><img src="${spy}/e.png" srcset="${spy}/f.png 2x" alt="[hadiah]" onerror="parent.hacked = 'error'">
      <iframe src="${spy}/g"></iframe><svg><image href="${spy}/h.png"/></svg><video poster="${spy}/i.png" src="${spy}/j"></video>
      <form action="${spy}/form"><button>Ambil hadiah</button></form>
      <a href="${backend.url}/bantuan">Baca aturannya</a> <a href="javascript:parent.hacked = 'link'">Klaim</a></body></html>`,
    });
    const page = await openApp('/mail', { as: 'owner', width: 1280 });
    const calls: string[] = [];
    page.on('response', (answer) => void (answer.url().startsWith(spy) && calls.push(answer.url())));

    await page.getByRole('button', { name: /Anda menang/ }).click();
    const mail = page.frameLocator('iframe[title="Isi email"]');
    await mail.getByText('Selamat pagi').waitFor();
    await mail.getByText('[hadiah]').waitFor();
    await mail.getByText('Klaim').click();
    const opened = page.context().waitForEvent('page');
    await mail.getByText('Baca aturannya').click();
    expect((await opened).url()).toContain('/bantuan');
    await mail.getByText('Selamat pagi').waitFor();
    expect(calls).toEqual([]);
    expect(await page.evaluate(() => (window as { hacked?: string }).hacked)).toBeUndefined();
    const { seen } = backend.db.table('mail').find(({ subject }) => subject === 'Anda menang')!;
    expect(seen).toBe(true);
  },
);

journey(
  'a mail begun early is kept, and sent once though its answer is lost',
  async ({ openApp, backend }) => {
    backend.faults.add({ kind: 'slow', path: '/mail/aliases', delay: 2500, times: 1 });
    const page = await openApp('/mail', { as: 'owner', width: 390 });
    await page.getByRole('button', { name: 'Tulis email' }).click();
    const dialog = page.getByRole('dialog');
    await dialog.getByLabel('Kepada').fill('budi@contoh.test');
    await dialog.getByLabel('Subjek').fill('Pesanan siap');
    await dialog.getByLabel('Pesan').fill('Halo <Budi>\nSudah bisa diambil.\n\nSalam');
    // The addresses to send from have come only now.
    await dialog.getByText('pemilik@kalvoro.test').click();
    await page.getByRole('button', { name: 'toko-berkah@kalvoro.test' }).click();
    expect(await dialog.getByLabel('Subjek').inputValue()).toBe('Pesanan siap');

    backend.faults.add({ kind: 'lost', path: '/mail/send', times: 1 });
    await dialog.getByRole('button', { name: 'Kirim' }).click();
    await page.getByText('Email terkirim').waitFor();
    await dialog.waitFor({ state: 'detached' });
    const sent = backend.db.table('mail').where(({ subject }) => subject === 'Pesanan siap');
    expect(sent.map(({ from, html }) => [from, html])).toEqual([
      ['toko-berkah@kalvoro.test', '<p>Halo &lt;Budi&gt;<br>Sudah bisa diambil.</p><p>Salam</p>'],
    ]);
    await page.getByRole('tab', { name: 'Terkirim' }).click();
    await page.getByText('Pesanan siap').waitFor();
  },
);
