import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const transaksi: HelpCategory = {
  id: 'transaksi',
  title: 'Transaksi & Retur',
  icon: 'solar:bill-list-bold-duotone',
  topics: [
    {
      id: 'daftar-transaksi',
      title: 'Mencari, mencetak ulang, atau membatalkan penjualan',
      route: '/orders',
      summary:
        'Semua penjualan tersimpan di sini. Pembeli kehilangan struk atau kasir salah catat? Mulai dari sini.',
      steps: [
        `Buka menu ${menu('orders')}. Yang tampil adalah penjualan hari ini.`,
        'Untuk hari lain, ganti periodenya. Atau cari dengan nomor struk atau nama barang.',
        'Ketuk penjualannya untuk melihat isinya.',
        'Ketuk *Cetak Ulang Struk* untuk mencetak struknya lagi.',
        'Kalau pembeli mengembalikan semua barang atau kasir salah catat, ketuk *Refund*.',
      ],
      details: [
        'Refund mengembalikan semua barang ke stok dan mengeluarkan uangnya dari kas.',
        `Izin refund untuk staff diatur di menu ${menu('roles')}.`,
        'Akun admin juga bisa memakai *Batalkan (Void) Transaksi*.',
        `Hanya sebagian barang yang kembali? Pakai menu ${menu('retur')}.`,
      ],
      caution: ['Refund dan void tidak bisa diurungkan.'],
    },
    {
      id: 'retur-penjualan',
      title: 'Menerima barang yang dikembalikan pembeli',
      route: '/retur',
      summary: 'Pembeli mengembalikan sebagian belanjanya? Stok ditambah lagi dan uangnya keluar dari kas.',
      steps: [
        `Buka menu ${menu('retur')}, lalu ketuk *Buat Retur* atau tombol +.`,
        'Ketik nomor struk di *Cari Order*, minimal tiga huruf atau angka, lalu pilih penjualannya.',
        'Centang barang yang dikembalikan dan isi jumlahnya.',
        'Tulis *Alasan Retur*, lalu ketuk *Buat Retur*.',
        'Kembalikan uangnya kepada pembeli.',
      ],
      details: ['Kalau penjualannya masih hutang, hutang pembeli yang dikurangi.'],
      caution: [
        'Retur tidak bisa dibatalkan.',
        `Barang rusak ikut masuk ke stok. Keluarkan lagi di menu ${menu('stok')} dengan *Kurangi stok*.`,
      ],
    },
  ],
};
