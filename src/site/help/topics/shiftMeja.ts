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
        'Isi hasil hitungan di *Jumlah Kas*. Awalnya terisi uang akhir dari shift sebelumnya.',
        'Tambahkan catatan bila perlu, lalu ketuk *Buka Shift*.',
      ],
      details: ['Di setiap outlet hanya ada satu shift yang terbuka. Tutup dulu shift sebelumnya.'],
      tips: ['Malas menjumlah sendiri? Ketuk *Per Pecahan* dan isi banyaknya tiap lembar dan koin.'],
    },
    {
      id: 'menutup-shift',
      title: 'Menutup shift dan mencocokkan laci',
      route: '/shifts/close',
      summary:
        'Di akhir jam kerja, uang di laci dihitung dan dibandingkan dengan catatan aplikasi. Kurang atau lebihnya langsung kelihatan.',
      steps: [
        `Buka menu ${menu('shifts-close')}, atau ketuk gambar gembok di atas layar kasir.`,
        'Hitung uang tunai di laci, lalu isi di *Jumlah Kas*.',
        'Lihat *Selisih*. Kalau tidak cocok, hitung sekali lagi.',
        'Tulis sebabnya di *Catatan Penutupan* kalau selisihnya memang ada.',
        'Ketuk *Tutup Shift*.',
      ],
      details: [
        'Yang dicocokkan hanya uang tunai. QRIS dan transfer tidak masuk laci.',
        'Uang yang diambil dari laci, misalnya untuk belanja, ikut dihitung kalau dicatat sebagai pengeluaran.',
      ],
      caution: ['Shift yang sudah ditutup tidak bisa dibuka lagi.'],
      tips: ['Laci memang kosong? Centang *Laci kosong (Rp0)*.'],
    },
    {
      id: 'riwayat-shift',
      title: 'Melihat shift yang sudah lewat',
      route: '/shifts',
      summary:
        'Daftar ini menunjukkan siapa yang berjaga, berapa penjualannya, dan apakah uang di lacinya cocok.',
      steps: [
        `Buka menu ${menu('shifts')}.`,
        'Ketik nama kasir di kotak pencarian kalau ingin melihat satu orang saja.',
        'Lihat selisih kasnya. *Sesuai* berarti uangnya cocok, angka minus berarti kurang.',
      ],
      tips: ['Selisih kecil yang sering terjadi pada orang yang sama patut dibicarakan baik-baik.'],
    },
    {
      id: 'mengatur-meja',
      title: 'Membuat dan menandai meja',
      route: '/tables',
      summary:
        'Untuk warung makan: daftar meja yang bisa dipilih kasir, lengkap dengan tanda kosong atau terisi.',
      steps: [
        `Buka menu ${menu('tables')}, lalu ketuk *Tambah Meja*. Di HP, itu tombol bulat bergambar tambah.`,
        'Isi *Nomor Meja*, banyaknya kursi, dan letaknya di *Zona*.',
        'Ketuk *Simpan*. Meja itu sekarang bisa dipilih di kasir.',
        'Untuk menandai meja, ketuk mejanya lalu pilih *Tandai Terisi*, *Tandai Dipesan*, atau *Tandai Tersedia*.',
      ],
      details: [
        'Penjualan di kasir tidak mengubah tanda meja. Tandai sendiri saat tamu datang dan pulang.',
        'Meja yang bill-nya belum dibayar tampil *Terisi* saat kasir memilih meja.',
      ],
    },
  ],
};
