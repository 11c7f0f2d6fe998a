import { sendDueAnnouncements } from '../areas/announcements.ts';
import type { Database } from '../database.ts';
import { at, daysAgo } from './clock.ts';

/** What the operators have on their desk: staff, applications of new stores, messages and faults. */
export function addConsole(db: Database, passwordHash: string): void {
  const store = (name: string) => db.table('stores').find((one) => one.name === name)!;

  for (const [name, kind, status] of [
    ['Rizky Maulana', 'operator', 'active'],
    ['Nadia Putri', 'support', 'active'],
    ['Teguh Prakoso', 'finance', 'inactive'],
  ]) {
    const email = `${name!.split(' ')[0]!.toLowerCase()}@kalvoro.test`;
    const account = { name, email, role: 'super_admin', kind, status, passwordHash };
    db.table('users').insert({ ...account, lastLoginAt: kind === 'operator' ? daysAgo(1) : null });
  }

  for (const [name, category, status, note, days] of [
    ['Warung Bu Tini', 'Warung', 'approved', 'Dokumen lengkap.', 209],
    ['Toko Bangunan Sumber Rejeki', 'Bangunan', 'rejected', 'Foto toko tidak terbaca.', 298],
    ['Apotek Sehat Sentosa', 'Apotek', 'pending', undefined, 2],
  ] as const) {
    const { id: storeId, city } = store(name);
    const owner = db.table('users').find((user) => user.storeId === storeId)!;
    db.table('verifications').insert({
      name,
      storeId,
      category,
      city,
      status,
      note,
      ownerName: owner.name,
      email: owner.email,
      phone: owner.phone,
      docs: ['KTP', 'Foto toko', 'NIB'],
      submittedAt: daysAgo(days),
    });
  }

  const announcements = db.table('announcements');
  at(daysAgo(6), () =>
    announcements.insert({
      title: 'Pelatihan kasir gratis di Surabaya',
      body: 'Sabtu ini pukul 09.00 di Gubeng. Ajak juga karyawan toko Anda.',
      targetType: 'stores',
      targetStoreIds: [store('Bakso Pak Min').id, store('Laundry Kilat Gubeng').id],
      status: 'scheduled',
      scheduledAt: daysAgo(5),
    }),
  );
  at(daysAgo(5), () => sendDueAnnouncements(db));
  announcements.insert({
    title: 'Laporan stok kini bisa diunduh',
    body: 'Buka Laporan, pilih Stok, lalu tekan Unduh.',
    targetType: 'all',
    targetStoreIds: [],
    status: 'draft',
  });

  const fault = { platform: 'web', storeSlug: store('Bakso Pak Min').slug, screen: '/pos' };
  at(daysAgo(2), () =>
    db.table('clientErrors').insert({
      ...fault,
      source: 'js_error',
      message: "TypeError: Cannot read properties of undefined (reading 'price')",
      stackTrace:
        "TypeError: Cannot read properties of undefined (reading 'price')\n    at priceOf (/assets/PosPage-1.js:1:2841)\n    at /assets/PosPage-1.js:1:9127",
    }),
  );
  at(daysAgo(1), () =>
    db.table('clientErrors').insert({
      ...fault,
      source: 'native_crash',
      platform: 'android',
      screen: null,
      message: 'java.lang.OutOfMemoryError: Failed to allocate a 12 MB bitmap',
      stackTrace: 'java.lang.OutOfMemoryError\n    at android.graphics.BitmapFactory.nativeDecodeStream',
      appVersion: '1.0.0',
      osVersion: 'Android 9',
      deviceModel: 'Infinix X650',
    }),
  );
}
