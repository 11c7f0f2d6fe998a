/*
 * Plays KalPay journeys in a real browser against the local backend: registration, payment and
 * payout, who may see the papers, the public pages, and a payment gateway that fails. A journey
 * drives one page as a person would, while signed requests and direct table changes stand in for
 * the platform's staff, for buyers and for the passing of time. Results are checked both on the
 * screen and in the tables. The long first journey is one chain: approval needs the submitted
 * form, and the payout needs the two sales made after it.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { drawPaper } from '../backend/demo/pictures.ts';
import type { Backend } from '../backend/server.ts';
import { signIn } from '../backend/testing/asking.ts';
import { button, field, press } from './controls.ts';
import { journey } from './journey.ts';
import { goTo, reload } from './pages.ts';

const SHOP = 'toko-berkah';
const NEW_SHOP = 'kopi-senja';
const PASSWORD = 'kalvoro123';

/**
 * The picture is drawn in memory, so an upload needs no file on disk.
 */
const photo = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.from(drawPaper()) });

/** Sends requests as one of the demo's people, where the journey is about somebody else. */
async function requestsOf(backend: Backend, who: string) {
  // Signs in once; the returned function reuses that session. A status of 300 or more fails the
  // journey with the path as its message, so callers can use the returned data unchecked.
  const { ask } = await signIn(backend, who);
  return async (method: string, path: string, sent?: object) => {
    const { status, body } = await ask(method, path, sent);
    expect(status, path).toBeLessThan(300);
    return body.data;
  };
}

/**
 * Looks inside list items, so a button of the same name elsewhere on the page is not pressed.
 */
const step = (page: Page, name: string) => page.getByRole('listitem').getByRole('button', { name }).click();

journey(
  'a shop registers, is sent back, mends its data, is accepted, is paid by its buyers and takes the money out',
  async ({ openApp, backend, expectErrors }) => {
    // The PUT refused with 400 further down leaves a console error, which would otherwise fail the
    // journey when its device closes.
    expectErrors(/status of 400/);
    const desk = await requestsOf(backend, 'kalpay');
    // Reads the row afresh at each call, so an expectation sees what the page has stored by then.
    const merchant = () => backend.db.table('kalpayMerchants').get(NEW_SHOP)!;
    const page = await openApp('/kalpay', { as: 'otherOwner' });

    await press(page, 'Mulai daftar');
    await press(page, 'Lanjut');
    // The last letter is missing on purpose: the account holder's name will differ from it, and
    // the rejection and the mending rest on it.
    await field(page, 'Nama lengkap / usaha').fill('Maya Lestar');
    // Eighteen digits with spaces. The stored value must be the first sixteen, 3273014507850003.
    await field(page, 'NIK (16 digit)').fill('3273 0145 0785 0003 99');
    await field(page, 'Alamat').fill('Jl. Dago No. 5, Bandung');
    await page.getByText('Pilih kategori').click();
    await press(page, 'Makanan & minuman');
    await field(page, 'Nomor HP').fill('081200000013');
    await page.getByRole('tab', { name: 'Mutasi' }).click();
    await press(page, 'Lanjut mengisi');
    // A phone drops the page for a call.
    await reload(page);
    // Nothing is typed again after the reload, so the number expected after submission must have
    // survived it.
    await step(page, 'Data usaha');
    await press(page, 'Lanjut');
    // Shows that the form has moved on before its row is changed from outside.
    await button(page, 'Unggah KTP').waitFor();
    // What was saved here is corrected on another device.
    const address = 'Jl. Dago No. 7, Bandung';
    // Goes past the page, which was last given No. 5. The submitted row must hold No. 7, so an
    // older draft sent over it would fail the journey.
    backend.db.table('kalpayMerchants').update(NEW_SHOP, { address });
    await reload(page);
    await step(page, 'Data usaha');
    await press(page, 'Lanjut');
    for (const paper of ['KTP', 'Selfie dengan KTP', 'NPWP', 'Buku Tabungan']) {
      // The wait starts before the press; a chooser opened earlier than its listener would be
      // missed.
      const chooser = page.waitForEvent('filechooser');
      await press(page, `Unggah ${paper}`);
      await (await chooser).setFiles(photo(`${paper}.png`));
      // The button's new name tells that the paper was taken, so uploads follow one another and
      // the last is done before moving on.
      await page.getByRole('button', { name: `Ganti ${paper}`, exact: true }).waitFor();
    }
    await press(page, 'Lihat KTP');
    await page.getByRole('img', { name: 'KTP' }).waitFor();
    await press(page, 'Tutup');
    await press(page, 'Lanjut');
    await page.getByText('Pilih bank').click();
    await press(page, 'BCA');
    await field(page, 'Nomor rekening').fill('123-456-7890');
    await field(page, 'Nama pemilik rekening').fill('Maya Lestari');
    // A notice and no barrier: the next press still leads on.
    await page.getByText('Nama rekening beda dengan nama usaha').waitFor();
    await press(page, 'Lanjut');
    await page.getByText('Semua data sudah lengkap.').waitFor();
    await page.getByRole('checkbox', { name: 'Saya menyetujui' }).check();
    await press(page, 'Ajukan Pendaftaran');
    await page.getByText('Sedang ditinjau tim KalPay').waitFor();
    expect(merchant()).toMatchObject({ nik: '3273014507850003', address, bankAccountNo: '1234567890' });

    const path = `/platform/kalpay/merchants/${NEW_SHOP}`;
    await desk('POST', `${path}/reject`, { reason: 'Nama berbeda dengan KTP' });
    await reload(page);
    await page.getByText('Nama berbeda dengan KTP').waitFor();

    // The name is mended, and the last step taken from the bar: nothing is sent before the name is stored.
    await step(page, 'Data usaha');
    await field(page, 'Nama lengkap / usaha').fill('Maya Lestari');
    await step(page, 'Kirim');
    await page.getByRole('checkbox', { name: 'Saya menyetujui' }).check();
    // Without `times`, the fault lasts until `mend()` is called. The shop must stay `ditolak`
    // meanwhile, as its corrected name could not be stored.
    const mend = backend.faults.add({ kind: 'error', status: 400, path: '/store/kalpay', method: 'PUT' });
    await press(page, 'Ajukan Pendaftaran');
    await page.getByText('Server sedang sibuk').waitFor();
    expect(merchant().status).toBe('ditolak');
    mend();
    await press(page, 'Ajukan Pendaftaran');
    await page.getByText('Sedang ditinjau tim KalPay').waitFor();
    expect(merchant()).toMatchObject({ status: 'diajukan', legalName: 'Maya Lestari' });
    await desk('POST', `${path}/approve`);

    const owner = await requestsOf(backend, 'kedua');
    const { id: customerId } = await owner('POST', '/customers', { name: 'Rina', phone: '081311110003' });
    const coffee = backend.db.table('products', NEW_SHOP).find(({ name }) => name === 'Americano')!;
    // One sale for each kind of fee: 4,500 flat for `bni`, and 1% of 150,000, or 1,500, for
    // `qris`. That leaves 300,000 - 6,000 = 294,000.
    for (const channel of ['bni', 'qris']) {
      const items = [{ productId: coffee.id, qty: 10 }];
      const order = await owner('POST', '/dev/online-orders', { customerId, items });
      await owner('POST', '/dev/kalpay-payments', { orderId: order.id, channel });
    }
    await goTo(page, '/kalpay');
    // Two sales of 150,000: 4,500 and 1% stay with KalPay.
    await page.getByText('Rp294.000').waitFor();
    const ledger = backend.db.table('kalpayEntries', NEW_SHOP);
    // Dates the entries back to 1970, so the whole balance can be withdrawn without waiting.
    for (const { id } of ledger.all()) ledger.update(id, { availableAt: new Date(0).toISOString() });

    await goTo(page, '/kalpay?tab=pencairan');
    await press(page, 'Tarik semua');
    await press(page, 'Ajukan Pencairan');
    // The balance falls by the full 294,000, of which 5,000 is kept back from the transfer.
    await page.getByText('Cairkan Rp294.000, masuk ke rekening Rp289.000').waitFor();
    await press(page, 'Konfirmasi');
    await page.getByText('Password wajib diisi').waitFor();
    await field(page, 'Password akun').fill('bukan-ini');
    await press(page, 'Konfirmasi');
    await page.getByText('Password salah.').waitFor();
    // Whoever opens the dialog next doesn't find it filled in.
    await press(page, 'Batal');
    await press(page, 'Ajukan Pencairan');
    expect(await field(page, 'Password akun').inputValue()).toBe('');
    await field(page, 'Password akun').fill(PASSWORD);
    // Strikes one payout request. The page must still report success, and exactly one payout may
    // exist, or the money would be taken twice.
    backend.faults.add({ kind: 'lost', path: '/store/kalpay/payouts', method: 'POST', times: 1 });
    await press(page, 'Konfirmasi');
    await page.getByText('Pencairan diajukan').waitFor();
    const payouts = backend.db.table('kalpayPayouts').where(({ storeId }) => storeId === NEW_SHOP);
    expect(payouts).toHaveLength(1);

    const proof = new FormData();
    proof.set('file', new File([drawPaper() as BlobPart], 'transfer.png', { type: 'image/png' }));
    await desk('POST', `/platform/kalpay/payouts/${payouts[0]!.id}/paid`, proof);
    await reload(page);
    await page.getByText('Sudah ditransfer').waitFor();
    await press(page, /^Bukti transfer/);
    await page.getByRole('link', { name: 'Buka bukti' }).waitFor();
    // Amounts carry no sign; the category tells the direction. Payments of 300,000 less 6,000 in
    // fees and the payout of 294,000 leave zero.
    expect(ledger.all().map(({ category, amount }) => [category, amount])).toEqual([
      ['payment', 150_000],
      ['fee', 4500],
      ['payment', 150_000],
      ['fee', 1500],
      ['payout', 294_000],
    ]);
  },
);

journey('a page that was stored as a paper is not opened', async ({ openApp, backend }) => {
  const merchants = backend.db.table('kalpayMerchants');
  const { documents } = merchants.get(SHOP)!;
  const bytes = Buffer.from('<script>parent.document.title = "ours"</script>');
  const url = backend.db.saveFile({ type: 'text/html', name: 'ktp.png', bytes }, 'private-page');
  // The record says PDF while the stored file is `text/html`. The viewer must report a failure
  // instead of showing it; the other papers stay as they were.
  merchants.update(SHOP, {
    documents: { ...documents, ktp: { ...documents.ktp, contentType: 'application/pdf', url } },
  });
  const page = await openApp('/kalpay?tab=pendaftaran', { as: 'owner', width: 1280 });
  await press(page, 'Lihat KTP');
  await page.getByText('Gagal memuat dokumen').waitFor();
});

journey('staff see the money but not the papers', async ({ openApp, backend, expectErrors }) => {
  expectErrors(/status of 403/);
  const roles = backend.db.table('roles', SHOP);
  const role = roles.find(({ name }) => name === 'kasir')!;
  // Changed before the page opens, so the cashier arrives with the menu already granted.
  roles.update(role.id, { menuKeys: [...role.menuKeys, 'kalpay'] });
  const page = await openApp('/kalpay', { as: 'cashier' });
  await page.getByText('Data pendaftaran hanya bisa dilihat pemilik toko.').waitFor();
  await page.getByText('Sudah ditransfer').waitFor();
  // `count()` does not wait. The two texts above must have appeared first, or zero would also hold
  // for a page still loading.
  expect(await page.getByRole('tab').count()).toBe(0);
  expect(await page.getByText('Bukti transfer').count()).toBe(0);
});

journey('the public pages lead to each other and to the sign-in', async ({ openApp }) => {
  const page = await openApp('/pay');
  // The 1% fee again: 150,000 - 1,500 = 148,500.
  await page.getByText('Dari Rp150.000 toko menerima Rp148.500').waitFor();
  await page.getByRole('link', { name: 'S&K', exact: true }).click();
  await page.getByRole('heading', { name: '13. Kontak' }).waitFor();
  await page.getByRole('contentinfo').getByRole('link', { name: 'Kebijakan Privasi' }).click();
  await page.getByRole('heading', { name: '7. Kontak' }).waitFor();
  await page.getByRole('link', { name: 'KalPay', exact: false }).first().click();
  await page.getByRole('link', { name: 'Masuk dan daftar' }).click();
  await page.getByRole('heading', { name: 'Masuk' }).waitFor();
});

journey('a gateway that does not answer is asked again, not linked anew', async ({ openApp, backend }) => {
  // Lasts until `recover()`, so reloading by itself cannot get past it.
  const recover = backend.faults.add({ kind: 'error', path: '/store/payment-methods/ipaymu' });
  const page = await openApp('/payment-methods', { as: 'owner' });
  await page.getByText('Server sedang sibuk').waitFor();
  // Checked once the error is shown: a failed answer must not be taken for a shop without a
  // gateway. The same offer appears after the retry, when the backend has really answered.
  expect(await page.getByText('Hubungkan iPaymu').count()).toBe(0);
  recover();
  await press(page, 'Coba lagi');
  await page.getByText('Hubungkan iPaymu').waitFor();
});
