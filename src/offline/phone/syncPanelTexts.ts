import type { TextDictionary } from '#core/lang.tsx';

export const SYNC_PANEL_TEXTS = {
  id: {
    belumTersinkron: '{n} data belum tersinkron',
    judulPanel: 'Sinkronisasi data',
    tutup: 'Tutup',
    macet: 'Gagal, perlu tindakan',
    menunggu: 'Menunggu koneksi',
    akunLain:
      '{n} data dicatat dengan akun atau outlet lain ({siapa}). Masuk lagi dengan akun itu untuk mengirimnya.',
    cobaLagi: 'Coba lagi',
    buang: 'Buang',
    dipakai:
      'Dibutuhkan penjualan yang belum terkirim. Perbaiki dulu penjualannya di daftar penjualan, baru data ini bisa dibuang.',
    yakinBuang: 'Buang data ini?',
    akibatBuang: '"{data}" belum diterima server dan akan hilang. Ini tidak bisa dibatalkan.',
    dibuang: 'Mutasi dibuang',
    dicobaLagi: 'Akan dicoba lagi saat sinkron berikutnya',
    gagalAksi: 'Gagal memproses, coba lagi',
    percobaan: '{n}x percobaan',
  },
  en: {
    belumTersinkron: '{n} items not yet synced',
    judulPanel: 'Data sync',
    tutup: 'Close',
    macet: 'Failed, needs attention',
    menunggu: 'Waiting for connection',
    akunLain:
      '{n} items were made with another account or outlet ({siapa}). Sign in with that account to send them.',
    cobaLagi: 'Retry',
    buang: 'Discard',
    dipakai:
      "A sale that isn't sent yet needs this. Correct that sale in the list of sales first; then this can be discarded.",
    yakinBuang: 'Discard this?',
    akibatBuang: '"{data}" has not reached the server and will be lost. This cannot be undone.',
    dibuang: 'Mutation discarded',
    dicobaLagi: 'Will retry on next sync',
    gagalAksi: 'Failed to process, try again',
    percobaan: '{n} attempt(s)',
  },
} satisfies TextDictionary;
