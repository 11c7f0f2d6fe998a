import { addMail, OFFICIAL_SHOP } from '../areas/site.ts';
import type { Database, Row } from '../database.ts';
import { daysAgo, hoursAgo } from './clock.ts';
import { drawProduct } from './pictures.ts';
import { picture } from './shelves.ts';

/** What people wrote to the shop and to the platform, and what the shop has reported. */
export function addLetters(db: Database, owner: Row, operator: Row): void {
  const to = owner.email;
  addMail(db, owner, {
    mailbox: 'inbox',
    from: '"CV Sumber Pangan" <order@sumberpangan.test>',
    to,
    subject: 'Daftar harga beras bulan ini',
    date: hoursAgo(200),
    seen: true,
    html: '<p>Selamat pagi Bu Siti,</p><p>Berikut harga bulan ini:</p><table border="1" cellpadding="6" style="border-collapse:collapse"><tr><th align="left">Barang</th><th>Harga</th></tr><tr><td>Beras Pandan Wangi 5 kg</td><td>Rp72.000</td></tr><tr><td>Beras Setra Ramos 5 kg</td><td>Rp66.500</td></tr></table><p>Pesanan sebelum pukul 10 dikirim hari itu juga.</p>',
  });
  addMail(db, owner, {
    mailbox: 'inbox',
    from: '"Nur Aini" <nuraini@contoh.test>',
    to,
    subject: 'Pesan nasi kotak untuk arisan',
    date: hoursAgo(27),
    text: 'Assalamualaikum Bu,\n\nBisa pesan 25 nasi kotak untuk hari Sabtu?\nMenunya ayam goreng saja.\n\nTerima kasih,\nNur Aini',
  });
  addMail(db, owner, {
    mailbox: 'inbox',
    from: 'info@pasarmelati.test',
    to,
    subject: 'Jadwal pemeliharaan listrik pasar',
    date: hoursAgo(2),
    html: '<p>Listrik di <b>Pasar Melati</b> padam hari Minggu pukul 08.00 sampai 12.00.</p><p>Keterangan lengkap ada di <a href="https://pasarmelati.test/listrik">halaman pengumuman</a>.</p>',
  });
  addMail(db, owner, {
    mailbox: 'sent',
    from: to,
    to: 'order@sumberpangan.test',
    subject: 'Pesanan beras',
    date: hoursAgo(190),
    seen: true,
    html: '<p>Tolong kirim 10 karung Beras Pandan Wangi 5 kg.</p><p>Siti</p>',
  });
  addMail(db, operator, {
    mailbox: 'inbox',
    from: '"Maya Lestari" <kedua@kalvoro.test>',
    to: 'halo@kalvoro.test',
    subject: 'Tanya soal verifikasi toko',
    html: '<p>Halo, kapan toko saya diverifikasi?</p>',
  });

  const issues = db.table('issues', owner.storeId);
  for (const [taskKey, status, issueType, priority, title, days] of [
    ['KAL-101', 'Selesai', 'Bug', 'High', 'Struk terpotong di printer 58 mm', 12],
    ['KAL-102', 'Sedang dikerjakan', 'Task', 'Medium', 'Tambah pilihan urutan di daftar pelanggan', 4],
  ] as const) {
    const createdAt = daysAgo(days);
    issues.insert({
      taskKey,
      status,
      issueType,
      priority,
      title,
      createdAt,
      attachments: [],
      userId: owner.id,
    });
  }
}

/** What the platform sells to shops. */
export function addEquipment(db: Database): void {
  const goods = db.table('products', OFFICIAL_SHOP.id);
  for (const [shape, name, price, colour, accent, dynamicPrice = null] of [
    ['printer', 'Printer Struk Bluetooth 58 mm', 325_000, '#3A4256', '#34407D', 299_000],
    ['printer', 'Printer Struk 80 mm, potong otomatis', 975_000, '#8A93A8', '#C62828'],
    ['scanner', 'Pemindai Barcode USB', 215_000, '#3A4256', '#E5533D'],
    ['drawer', 'Laci Kas 5 Sekat', 465_000, '#5B6478', '#F6B93B'],
    ['box', 'Paket Kasir Lengkap', 1_450_000, '#34407D', '#FFC145'],
    ['sachet', 'Kertas Struk 58 mm, isi 10', 45_000, '#B9C2D6', '#34407D'],
  ] as const) {
    const id = name.toLowerCase().replace(/[^a-z0-9]+/g, '-');
    const images = [picture(db, drawProduct(shape, colour, accent), `alat-${id}`)];
    goods.insert({ id, name, price, dynamicPrice, images, isOnline: true, status: 'active' });
  }
}
