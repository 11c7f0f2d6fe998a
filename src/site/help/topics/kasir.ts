import type { HelpCategory } from '#site/help/help.ts';

export const kasir: HelpCategory = {
  id: 'kasir',
  title: 'Kasir (POS)',
  icon: 'solar:shop-bold-duotone',
  topics: [
    {
      id: 'menjual-di-kasir',
      title: 'Menjual dan menerima pembayaran',
      route: '/pos',
      summary:
        'Layar kasir untuk melayani pembeli: pilih barang, terima uang, dan cetak struk. Stok dan kas ikut berubah sendiri.',
      steps: [
        'Ketuk barang yang dibeli. Ketuk lagi untuk menambah jumlahnya.',
        'Buka keranjang, lalu ketuk *Bayar*.',
        'Pilih *Tunai*, *QRIS*, atau *Transfer*. Untuk tunai, ketik uang yang diterima agar kembalian dihitung.',
        'Ketuk *Konfirmasi Pembayaran*.',
      ],
      details: [
        'Saat jaringan mati, hanya *Tunai* dan *Kredit* yang bisa dipilih. Penjualannya terkirim sendiri begitu jaringan kembali.',
      ],
      tips: ['Barang dengan barcode bisa dicari dengan kamera HP atau alat pemindai.'],
    },
    {
      id: 'menyimpan-bill',
      title: 'Menyimpan bill yang belum dibayar',
      route: '/pos',
      summary:
        'Pesanan yang belum dibayar bisa disimpan dulu, misalnya untuk tamu yang masih makan, lalu dibuka lagi saat ia membayar.',
      steps: [
        'Masukkan barang ke keranjang.',
        'Buka keranjang, lalu ketuk *Simpan Bill*.',
        'Untuk melanjutkan, buka daftar bill di layar kasir dan ketuk pesanannya.',
      ],
      details: ['Bill yang disimpan belum menambah kas dan belum masuk laporan penjualan.'],
    },
  ],
};
