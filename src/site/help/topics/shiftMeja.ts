import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const shiftMeja: HelpCategory = {
  id: 'shift-meja',
  title: 'Shift & Meja',
  icon: 'solar:clock-circle-bold-duotone',
  topics: [
    {
      id: 'membuka-shift',
      title: 'Membuka shift',
      route: '/shifts/open',
      summary:
        'Shift mencatat uang di laci sejak kasir mulai bekerja, sehingga selisihnya kelihatan saat shift ditutup.',
      steps: [
        `Hitung uang tunai yang ada di laci, lalu buka menu ${menu('shifts-open')}.`,
        'Isi hasil hitungan di bagian *Modal Awal*.',
        'Tambahkan catatan bila perlu, lalu ketuk *Buka Shift*.',
      ],
      details: ['Di setiap outlet hanya ada satu shift yang terbuka. Tutup dulu shift sebelumnya.'],
    },
  ],
};
