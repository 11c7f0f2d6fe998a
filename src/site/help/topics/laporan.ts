/*
 * Holds the help articles on sales reports, financial statements and the bookkeeping behind them,
 * as a single object ready to be shown. They run from reading figures, through recording assets,
 * loans and owner capital, to closing the year, which the last article asks for only after sales,
 * costs and assets are complete. Menu names come from menu(...) while the module is being
 * evaluated, so the function has to be usable by then; the type import disappears at compile time
 * and adds no load dependency. The recording articles point back to the cash-in and cash-out
 * menus, because the entries they describe do not move the cash balance.
 */
import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

/**
 * In this category each route is a slash followed by the key passed to menu(...) in the opening
 * menu step, or the second step for closing the books, so change both when a page moves. The
 * cautions on assets, loans and capital carry one rule: the entry leaves cash alone, so the money
 * is recorded separately with a matching amount. Buying a 6.000.000 fridge therefore takes two
 * entries, the asset here and 6.000.000 in kas-keluar; dropping that caution would leave readers
 * with an overstated cash balance. Useful life is entered in months, so 60 means 60 / 12 = 5
 * years.
 */
export const laporan: HelpCategory = {
  id: 'laporan',
  title: 'Laporan & Akuntansi',
  icon: 'solar:chart-2-bold-duotone',
  topics: [
    {
      id: 'laporan-usaha',
      title: 'Melihat laporan penjualan',
      route: '/reports',
      summary:
        'Berapa omzet bulan ini, barang apa yang paling laku, dan kasir mana yang paling banyak melayani.',
      steps: [
        `Buka menu ${menu('reports')}.`,
        'Pilih periodenya: *Hari Ini*, *7 Hari*, *Bulan Ini*, atau *Kustom*.',
        'Pilih tab yang ingin dilihat, misalnya *Produk* untuk barang terlaris dan labanya.',
        'Ketuk *Export* (di komputer: *Export CSV*) untuk menyimpan isinya sebagai berkas.',
      ],
      tips: [
        'Laba hanya benar kalau harga modal tiap barang terisi.',
        'Di Excel semua isi berkas masuk ke satu kolom? Pilih kolom itu, lalu Data, Text to Columns, Delimited, Comma.',
      ],
    },
    {
      id: 'laporan-keuangan',
      title: 'Membaca laba rugi dan neraca',
      route: '/reports-keuangan',
      summary:
        'Laporan seperti buatan akuntan: laba rugi, neraca, arus kas, dan PPN, dihitung dari catatan toko.',
      steps: [
        `Buka menu ${menu('reports-keuangan')}.`,
        'Di tab *Laba Rugi*, pilih bulan dan tahunnya. *Laba Bersih* adalah untung setelah semua biaya.',
        'Buka tab *Neraca* untuk melihat harta, hutang, dan modal toko hari ini.',
        'Buka tab *Pajak/PPN* kalau toko Anda memungut PPN.',
      ],
      details: [
        'Angkanya sebaik catatan Anda. Pengeluaran yang lupa dicatat membuat laba tampak terlalu besar.',
      ],
      caution: ['Untuk melapor pajak atau mengurus pinjaman bank, periksakan dulu ke akuntan.'],
    },
    {
      id: 'aset-tetap',
      title: 'Mencatat peralatan toko',
      route: '/aset-tetap',
      summary:
        'Kulkas, timbangan, atau motor dipakai bertahun-tahun. Nilainya turun sedikit demi sedikit, dan itu dihitung di sini.',
      steps: [
        `Buka menu ${menu('aset-tetap')}, lalu ketuk *Tambah Aset* (di HP: tombol + di kanan bawah).`,
        'Isi *Nama Aset*, *Harga Beli*, dan *Tgl Pembelian*.',
        'Isi *Masa Manfaat (bulan)*: berapa lama alat itu kira-kira dipakai. 60 bulan berarti 5 tahun.',
        'Ketuk *Simpan*.',
        'Kalau alat itu dijual, ketuk *Jual* di ujung barisnya (di HP: namanya, lalu *Jual / tandai terjual*). Lalu ketuk *Tandai Terjual*.',
      ],
      caution: [
        `Saldo kas tidak berubah di sini. Uang untuk membelinya dicatat di menu ${menu('kas-keluar')} dengan tanggal dan jumlah yang sama, uang hasil menjualnya di menu ${menu('kas-masuk')}.`,
      ],
    },
    {
      id: 'pinjaman-bank',
      title: 'Mencatat KUR dan pinjaman bank',
      route: '/hutang-panjang',
      summary: 'Lihat cicilan tiap bulan, sisa pinjaman, dan kapan lunasnya.',
      steps: [
        `Buka menu ${menu('hutang-panjang')}, lalu ketuk *Tambah Pinjaman* (di HP: tombol + di kanan bawah).`,
        'Isi *Kreditur*, *Pokok Pinjaman*, *Bunga/Tahun (%)*, dan *Tenor (bulan)*.',
        'Pilih *Tgl Mulai*, lalu ketuk *Simpan*.',
        'Ketuk pinjaman itu, lalu *Jadwal Cicilan*, untuk melihat setiap cicilannya.',
      ],
      details: ['Cicilan yang sudah berjalan dihitung dari tanggal mulainya.'],
      caution: [
        `Saldo kas tidak berubah di sini. Uang pinjaman yang Anda terima dicatat di menu ${menu('kas-masuk')}. Setiap cicilan yang Anda bayar dicatat di menu ${menu('kas-keluar')}, dengan jumlah seperti di *Jadwal Cicilan*.`,
        `*Tandai Lunas* hanya untuk melunasi sebelum waktunya. Sisa pokoknya dicatat juga di menu ${menu('kas-keluar')}, dengan tanggal dan jumlah yang sama.`,
      ],
    },
    {
      id: 'modal-pemilik',
      title: 'Mencatat modal dan uang yang diambil pemilik',
      route: '/modal',
      summary:
        'Uang pribadi yang Anda masukkan ke toko, dan uang toko yang Anda pakai sendiri, dicatat terpisah dari laba.',
      steps: [
        `Buka menu ${menu('modal')}.`,
        'Menambah modal? Ketuk *Tambah Setoran*, lalu isi *Jumlah* dan *Keterangan*.',
        'Mengambil uang toko untuk keperluan pribadi? Ketuk *Catat Penarikan*.',
        'Lihat *Total Ekuitas Pemilik*: nilai toko yang menjadi milik Anda.',
      ],
      caution: [
        `Saldo kas tidak berubah di sini. Catat juga uangnya di menu ${menu('kas-masuk')} atau ${menu('kas-keluar')}, dengan tanggal dan jumlah yang sama.`,
      ],
    },
    {
      id: 'tutup-buku',
      title: 'Menutup buku akhir tahun',
      route: '/penutupan-buku',
      summary:
        'Setelah tahun berganti, laba tahun lalu dipindahkan ke modal dan hitungan laba mulai lagi dari nol.',
      steps: [
        'Lengkapi dulu semua penjualan, biaya, dan aset tahun lalu.',
        `Buka menu ${menu('penutupan-buku')} dan periksa angkanya.`,
        'Ketuk *Tutup Buku Tahun* dengan tahun yang tertera.',
        'Ketik kalimat yang diminta, lalu ketuk *Tutup Buku Sekarang*.',
      ],
      details: ['Warung kecil yang tidak membuat laporan resmi boleh melewatkannya.'],
      caution: ['Buku yang sudah ditutup tidak bisa dibuka lagi.'],
    },
  ],
};
