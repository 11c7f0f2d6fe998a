import { readFile } from 'node:fs/promises';
import { expect } from 'vitest';
import type { Backend } from '../backend/server.ts';
import { field, press } from './controls.ts';
import { journey } from './journey.ts';
import { untilStarted } from './pages.ts';

/** The shop's cash, and its tickets by customer. */
function books({ db }: Backend) {
  const { id: storeId } = db.table('stores').find(({ name }) => name === 'Sentra Usaha')!;
  const [till, bank] = db.table('kas', storeId).all();
  return { cash: till!.balance, bank: bank!.balance, tickets: db.table('pawnTickets', storeId).all() };
}

journey(
  'a necklace is pawned and redeemed: each payment counts once, and the papers say what was agreed',
  async ({ openApp, backend }) => {
    const before = books(backend);
    const page = await openApp('/gadai/new', { as: 'specialist' });
    await press(page, 'Simpan & Buat Surat');
    await page.getByText('Isi nama customer.').waitFor();
    await field(page, 'Nama Customer').fill('Tuti <b>Handayani</b>');
    await field(page, 'Deskripsi Barang').fill('Kalung emas 10gr');
    await field(page, 'Nominal Pinjaman').pressSequentially('1.000.000');
    await field(page, 'Biaya Simpan (% / bulan)').fill('1,5');
    await press(page, 'Campuran');
    await field(page, 'Jumlah Tunai').fill('600.000');
    await field(page, 'Jumlah Transfer').fill('300.000');
    await page.getByText('Jumlah tunai + transfer harus sama dengan nominal pinjaman').waitFor();
    await field(page, 'Jumlah Transfer').fill('400.000');
    await field(page, 'Catatan (opsional)').fill('Dengan surat toko');
    backend.faults.add({ kind: 'lost', path: '/pawn-tickets', method: 'POST', times: 1 });
    await press(page, 'Simpan & Buat Surat');

    await page.getByText('Estimasi Total Tebus Hari Ini').waitFor();
    const { cash, bank, tickets } = books(backend);
    // What was transferred still lies in the drawer.
    expect([cash, bank]).toEqual([before.cash - 600_000, before.bank - 400_000]);
    expect(tickets).toHaveLength(before.tickets.length + 1);
    expect(tickets.at(-1)).toMatchObject({
      loanAmount: 1_000_000,
      interestRate: 1.5,
      notes: '[MB:split:600000:400000]\nDengan surat toko',
    });
    await page.getByText('Rp 600.000').waitFor();

    await press(page, 'Surat Perjanjian');
    const sheet = page.getByRole('dialog');
    await sheet.getByText('(Tuti <b>Handayani</b>)').waitFor();
    await sheet.getByText('biaya simpan sebesar Rp 15.000 per bulan (1.5% dari pokok pinjaman)').waitFor();
    expect(await sheet.getByText('Taksiran Nilai').count()).toBe(0);
    const [file] = await Promise.all([page.waitForEvent('download'), press(page, 'Unduh PDF')]);
    // 110 × 210 mm, on one page.
    const pdf = await readFile(await file.path(), 'latin1');
    expect(pdf).toContain('/MediaBox [0 0 311.81 595.28]');
    expect(pdf).toContain('/Count 1 ');
    await press(page, 'Tutup');

    await press(page, 'Surat Tanda Terima Tebus');
    await sheet.getByText('Barang ini belum ditebus.').waitFor();
    await press(page, 'Tutup');
    await untilStarted(page);
    await press(page, 'Tebus Barang');
    const amount = field(page, 'Nominal Tebus (kosongkan = pakai estimasi)');
    await amount.fill('101.500');
    await page.getByText('Kurang Rp 898.500 dari pinjaman Rp 1.000.000.').waitFor();
    await amount.fill('');
    backend.faults.add({ kind: 'lost', path: '/pawn-tickets', method: 'POST', times: 1 });
    await press(page, 'Konfirmasi Tebus');
    await page.getByText('Barang ini sudah ditebus').waitFor();
    await page.getByText('Rp 1.015.000').waitFor();
    expect(books(backend).cash).toBe(before.cash + 415_000);
    expect(await page.getByRole('button', { name: 'Tebus Barang' }).count()).toBe(0);
    // The pressed button is gone: who reads with the ears goes on beside it, not at the top.
    await expect
      .poll(() => page.evaluate(() => document.querySelector('main')!.contains(document.activeElement)))
      .toBe(true);
  },
);

journey(
  'a pawn loan that got no answer in cash is not called a transfer afterwards',
  async ({ openApp, backend }) => {
    const before = books(backend);
    const page = await openApp('/gadai/new', { as: 'specialist' });
    await field(page, 'Nama Customer').fill('Tuti Handayani');
    await field(page, 'Deskripsi Barang').fill('Kalung emas 10gr');
    await field(page, 'Nominal Pinjaman').fill('1.000.000');
    await press(page, 'Tunai (Cash)');
    const reconnect = backend.faults.add({ kind: 'lost', path: '/pawn-tickets', method: 'POST' });
    await press(page, 'Simpan & Buat Surat');
    await page.getByText('belum pasti sudah tercatat').waitFor();
    reconnect();
    await press(page, 'Transfer');
    await press(page, 'Simpan & Buat Surat');
    await page.getByText('Yang ini belum dikirim').waitFor();
    const { cash, bank, tickets } = books(backend);
    expect([cash, bank]).toEqual([before.cash - 1_000_000, before.bank]);
    expect(tickets.slice(before.tickets.length)).toMatchObject([{ notes: '[MB:cash]' }]);
  },
);
