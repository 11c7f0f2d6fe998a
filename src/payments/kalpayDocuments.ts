import type { EntityType } from '#payments/kalpay.ts';

/** The papers that each kind of business sends in, and those that it may add. */
export const BUSINESS_PAPERS: Record<EntityType, { required: string[]; optional: string[] }> = {
  perorangan: { required: ['ktp', 'selfie_ktp', 'npwp', 'buku_tabungan'], optional: ['nib'] },
  badan_usaha: {
    required: [
      'akta',
      'sk_kemenkumham',
      'nib',
      'npwp_badan',
      'ktp_pic',
      'npwp_pic',
      'selfie_pic',
      'buku_tabungan',
    ],
    optional: [],
  },
  yayasan: {
    required: ['akta', 'sk_yayasan', 'npwp', 'ktp_pengurus', 'selfie_pengurus', 'buku_tabungan'],
    optional: ['izin_donasi'],
  },
};

const DOC_LABELS: Record<string, { label: string; hint: string }> = {
  ktp: { label: 'KTP', hint: 'Foto KTP pemilik usaha, jelas dan tidak buram.' },
  selfie_ktp: { label: 'Selfie dengan KTP', hint: 'Foto diri sambil memegang KTP asli.' },
  npwp: { label: 'NPWP', hint: 'Foto atau hasil pindai kartu NPWP.' },
  buku_tabungan: {
    label: 'Buku Tabungan',
    hint: 'Halaman depan yang menampilkan nomor rekening dan nama pemilik.',
  },
  nib: { label: 'NIB', hint: 'Nomor Induk Berusaha dari OSS, kalau sudah punya.' },
  akta: {
    label: 'Akta Pendirian',
    hint: 'Akta pendirian badan usaha beserta perubahan terakhir kalau ada.',
  },
  sk_kemenkumham: {
    label: 'SK Kemenkumham',
    hint: 'Surat keputusan pengesahan badan usaha dari Kemenkumham.',
  },
  npwp_badan: { label: 'NPWP Badan Usaha', hint: 'NPWP atas nama badan usaha, bukan NPWP pribadi.' },
  ktp_pic: {
    label: 'KTP Penanggung Jawab',
    hint: 'KTP orang yang bertanggung jawab atas rekening pencairan.',
  },
  npwp_pic: { label: 'NPWP Penanggung Jawab', hint: 'NPWP milik penanggung jawab yang tercantum.' },
  selfie_pic: {
    label: 'Selfie Penanggung Jawab',
    hint: 'Foto diri penanggung jawab sambil memegang KTP.',
  },
  sk_yayasan: { label: 'SK Yayasan', hint: 'Surat keputusan pengesahan yayasan dari Kemenkumham.' },
  ktp_pengurus: { label: 'KTP Pengurus', hint: 'KTP pengurus yayasan yang mengajukan pendaftaran.' },
  selfie_pengurus: { label: 'Selfie Pengurus', hint: 'Foto diri pengurus sambil memegang KTP.' },
  izin_donasi: {
    label: 'Izin Penghimpunan Donasi',
    hint: 'Izin resmi penghimpunan donasi, kalau yayasan menerima donasi publik.',
  },
};

export const docLabel = (type: string) =>
  Object.hasOwn(DOC_LABELS, type) ? DOC_LABELS[type]! : { label: type, hint: '' };
