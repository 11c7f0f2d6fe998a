import { createHash } from 'node:crypto';
import { type Call, Refusal } from './call.ts';
import type { Fields, Row } from './database.ts';

/** How long a build waits for its turn, and how long it takes. */
const WAIT_MS = 1000;
const WORK_MS = 4000;

const STEPS = [
  'Mengambil sumber terbaru',
  'Menyiapkan ikon dan nama aplikasi',
  'Menyalin layar ke dalam aplikasi',
  'Memeriksa pustaka Android',
  'Menggabungkan manifest',
  'Menggabungkan gambar dan teks',
  'Menyusun kode: modul inti',
  'Menyusun kode: notifikasi',
  'Menyusun kode: printer Bluetooth',
  'Menyusun kode: penyimpanan lokal',
  'Menyusun kode: pembaruan layar',
  'Mengubah kode ke format Android',
  'Mengecilkan kode',
  'Menyatukan berkas',
  'Menyelaraskan berkas',
  'Menandatangani paket',
];

export interface BuildOrder {
  /** Whose builds follow each other in versions, such as "pos" or "toko:kopi-senja". */
  app: string;
  packageId: string;
  appName?: string;
  /** The name of the built file, without its ending. */
  file: string;
  format?: 'apk' | 'aab';
  versionName?: string;
  /** The file goes to Google Play once it is built. */
  publish?: boolean;
  /** False builds the same version again. */
  bumpVersion?: boolean;
}

const buildsOf = ({ db }: Call, app: string) => db.table('builds').where((row) => row.app === app);

/** Puts a build at the end of the queue: the machine works on one at a time. */
export function orderBuild(call: Call, order: BuildOrder): Fields {
  const { app, format = 'apk', publish = false, bumpVersion = true } = order;
  if (format !== 'apk' && format !== 'aab') throw new Refusal(400, 'Format build tidak dikenal.');
  const builds = call.platform('builds');
  const earlier = buildsOf(call, app);
  const last: number = earlier.at(-1)?.versionCode ?? 0;
  const versionCode = bumpVersion || last === 0 ? last + 1 : last;
  const uploaded = earlier.filter((one) => one.publish && !one.problem);
  const isTaken = publish && uploaded.some((one) => one.versionCode === versionCode);
  const now = Date.now();
  const startsAt = Math.max(now, ...builds.all().map((one) => one.endsAt)) + WAIT_MS;
  const row = builds.insert({
    ...order,
    format,
    versionName: order.versionName || `1.0.${versionCode - 1}`,
    versionCode,
    startsAt,
    endsAt: startsAt + WORK_MS,
    // Play wants to know an app for a while before it shows it to everybody.
    track: publish ? (uploaded.length > 0 ? 'production' : 'internal') : undefined,
    problem: isTaken
      ? `Google Play menolak unggahan: versi ${versionCode} sudah pernah dipakai. Naikkan versi, lalu build ulang.`
      : undefined,
  });
  return buildNow(row);
}

/** How a build stands at this moment. */
export function buildNow({ app, file, publish, startsAt, endsAt, problem, track, ...row }: Row): Fields {
  const now = Date.now();
  const hasEnded = now >= endsAt;
  const status = now < startsAt ? 'queued' : !hasEnded ? 'running' : problem ? 'failed' : 'success';
  const done = Math.floor(((now - startsAt) / (endsAt - startsAt)) * STEPS.length);
  const log =
    now < startsAt ? [] : STEPS.slice(0, done + 1).map((step, at) => `[${at + 1}/${STEPS.length}] ${step}`);
  if (hasEnded && publish) log.push(`Mengunggah ${file}.aab ke Google Play`);
  if (hasEnded) log.push(problem ?? `Selesai: ${file}.${row.format}`);
  return {
    ...row,
    status,
    log: log.join('\n'),
    ...(hasEnded && { finishedAt: new Date(endsAt).toISOString() }),
    ...(status === 'failed' && { error: problem }),
    ...(status === 'success' && { [`${row.format}Url`]: `${file}.${row.format}`, track }),
  };
}

export function lastBuild(call: Call, app: string): Fields | null {
  const last = buildsOf(call, app).at(-1);
  return last ? buildNow(last) : null;
}

/** The newest file that can be installed. */
export function lastApk(call: Call, app: string): Fields | undefined {
  return buildsOf(call, app)
    .map(buildNow)
    .findLast(({ apkUrl }) => apkUrl);
}

/** The phones on the machine's cables. */
export const phones = (call: Call) => call.platform('buildPhones');

/** Installs the newest file on a phone and opens it. */
export function runOnPhone(call: Call, app: string): { success: boolean; log: string } {
  const { serial } = call.body;
  const phone = phones(call).get(serial);
  if (phone?.state !== 'device') return { success: false, log: `error: device '${serial}' not found` };
  const apk = lastApk(call, app);
  if (!apk) return { success: false, log: 'Belum ada APK dari aplikasi ini. Build dulu.' };
  const log = [
    `Memasang ${apk.apkUrl} (v${apk.versionName}) di ${phone.model}`,
    'Success',
    'Membuka aplikasi',
  ];
  return { success: true, log: log.join('\n') };
}

/** How Play signs an app, read from the copy that a phone got from there. */
export function playFingerprint(call: Call): Fields {
  const { packageId } = call.body;
  const isReady = phones(call).find(({ state }) => state === 'device');
  if (!isReady) return { ok: false, error: 'Tidak ada HP tersambung.' };
  const isOnPlay = call.platform('builds').find((one) => one.packageId === packageId && buildNow(one).track);
  if (!isOnPlay) return { ok: false, error: 'Aplikasi ini belum terpasang dari Play di HP.' };
  const digits = createHash('sha256').update(packageId).digest('hex').toUpperCase();
  return { ok: true, fingerprint: digits.match(/../g)!.join(':') };
}
