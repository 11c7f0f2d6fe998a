import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const pengaturan: HelpCategory = {
  id: 'pengaturan',
  title: 'Pengaturan Toko',
  icon: 'solar:settings-bold-duotone',
  topics: [
    {
      id: 'nama-dan-logo-toko',
      title: 'Mengganti nama dan logo toko',
      route: '/settings?tab=toko',
      summary: 'Nama dan logo ini tercetak di bagian atas struk dan tampil di aplikasi.',
      steps: [
        `Buka menu ${menu('settings-toko')}.`,
        'Ubah *Nama Toko*, lalu ketuk *Simpan*.',
        'Di bagian *Logo Toko*, ketuk *Ubah Logo* dan pilih gambarnya. Logo langsung tersimpan.',
      ],
      details: [
        'Di halaman ini ada juga tombol geser *Harga Dinamis*, untuk harga yang berubah sendiri menurut jam, hari, atau sisa stok. Tombol ini langsung berlaku tanpa *Simpan*.',
      ],
      tips: [`Alamat toko online tidak diganti di sini, tetapi di menu ${menu('online-settings')}.`],
    },
    {
      id: 'mengatur-pajak',
      title: 'Mengatur PPN dan jenis pesanan',
      route: '/settings?tab=pajak',
      summary:
        'Kalau toko Anda memungut PPN, aplikasi bisa menghitungnya sendiri di setiap penjualan. Di sini juga diatur apakah kasir menanyakan makan di tempat, bawa pulang, atau antar.',
      steps: [
        `Buka menu ${menu('settings-pajak')}.`,
        'Nyalakan *Pajak Pertambahan Nilai (PPN)* dan isi *Tarif PPN (%)*.',
        'Centang *Harga sudah termasuk PPN (inclusive)* kalau harga di rak sudah berisi pajak. Kalau tidak dicentang, pajak ditambahkan di atas harga.',
        'Di bagian *Jenis pesanan di kasir*, matikan pilihan yang tidak ada di toko Anda.',
        'Ketuk *Simpan*.',
      ],
      details: [
        'Matikan *Izinkan kasir ubah pajak di kasir (POS)* supaya pajak selalu sama dan tidak bisa diubah kasir.',
      ],
      caution: [
        'Salah memilih termasuk atau belum termasuk pajak mengubah uang yang dibayar pembeli. Coba satu penjualan kecil setelah mengubahnya.',
      ],
    },
    {
      id: 'mengatur-struk',
      title: 'Mengatur isi struk',
      route: '/settings?tab=struk',
      summary: 'Tentukan tulisan di bagian atas dan bawah struk, dan keterangan apa saja yang ikut tercetak.',
      steps: [
        `Buka menu ${menu('settings-struk')}.`,
        'Isi *Header Struk*, misalnya alamat toko, dan *Footer Struk*, misalnya ucapan terima kasih.',
        'Di bagian *Tampilkan di Struk*, nyalakan keterangan yang ingin dicetak.',
        'Lihat hasilnya di *Pratinjau Struk*, lalu ketuk *Simpan*.',
      ],
      details: [
        'Nomor HP dan alamat pelanggan hanya tercetak kalau pelanggannya dipilih di kasir dan datanya sudah diisi.',
      ],
    },
    {
      id: 'menyambungkan-printer',
      title: 'Menyambungkan printer struk',
      route: '/settings?tab=printer',
      summary:
        'Printer disambungkan sekali di tiap HP atau komputer kasir. Aplikasi di HP memakai Bluetooth atau Wi-Fi, komputer memakai kabel USB.',
      steps: [
        'Nyalakan printer. Untuk Bluetooth, pasangkan dulu printer di pengaturan Bluetooth HP.',
        `Buka menu ${menu('settings-printer')} di aplikasi HP.`,
        'Pilih *Koneksi*, ketuk *Pindai perangkat*, lalu ketuk *Hubungkan* pada nama printer Anda.',
        'Pilih *Lebar Kertas* yang sama dengan kertas di printer.',
        'Ketuk *Test Print*. Kalau garisnya patah atau tidak sampai tepi, ganti lebar kertas lalu coba lagi.',
      ],
      details: [
        'Di komputer, halaman ini meminta Anda memasang aplikasi printer sekali saja. Tanpa aplikasi itu, struk dicetak lewat jendela cetak browser.',
        'Nyalakan *Cetak otomatis setelah transaksi*, lalu *Simpan*, supaya struk keluar sendiri setelah pembayaran.',
      ],
    },
    {
      id: 'keamanan-dan-hapus-data',
      title: 'Wajib buka shift, reset data, dan hapus toko',
      route: '/settings?tab=keamanan',
      summary:
        'Di sini Anda mewajibkan kasir membuka shift sebelum berjualan, dan membersihkan data setelah masa coba-coba selesai.',
      steps: [
        `Buka menu ${menu('settings-keamanan')}.`,
        'Nyalakan *Wajib buka shift sebelum transaksi* kalau uang di laci dihitung setiap shift, lalu ketuk *Simpan*.',
        'Untuk mulai dari nol, ketuk *Reset* di samping *Reset Transaksi*.',
        'Ketik RESET, isi password akun Anda, lalu ketuk *Reset Sekarang*.',
      ],
      details: [
        '*Reset Transaksi* menghapus penjualan, pembelian, arus kas, shift, dan riwayat stok. Produk, pelanggan, dan supplier tetap ada.',
        '*Reset Produk + Transaksi* juga menghapus produk, varian, bundle, resep, bahan baku, diskon, dan ulasan.',
      ],
      caution: [
        'Data yang direset tidak bisa dikembalikan.',
        '*Hapus Toko & Akun* menghapus seluruh toko. Setelah itu semua orang di toko tidak bisa masuk lagi.',
        '*PIN untuk buka POS* baru berupa catatan pengaturan: kasir belum dimintai PIN.',
      ],
    },
    {
      id: 'pengaturan-aplikasi',
      title: 'Notifikasi, mode offline, dan ringkasan harian',
      route: '/settings?tab=aplikasi',
      summary:
        'Siapkan perangkat ini untuk bekerja: bunyi saat pesanan masuk, tetap terbuka tanpa internet, dan kabar penjualan ke WhatsApp Anda setiap malam.',
      steps: [
        `Buka menu ${menu('settings-aplikasi')}.`,
        'Ketuk *Aktifkan notifikasi di perangkat ini* dan izinkan saat ditanya. Periksa bunyinya dengan *Tes Notifikasi & Suara*.',
        'Nyalakan *Aktifkan mode offline* supaya aplikasi tetap bisa dibuka saat internet mati.',
        'Nyalakan *Kirim ringkasan harian*, isi *Nomor WhatsApp tujuan*, lalu ketuk *Simpan nomor*.',
      ],
      details: [
        'Ringkasan dikirim sekitar pukul 21.00 WIB, berisi omzet, laba kotor, jumlah transaksi, dan tiga produk terlaris. Hari tanpa penjualan tidak dikirim.',
        'Notifikasi harus diaktifkan di tiap perangkat. Mode offline cukup sekali, berlaku untuk semua perangkat toko.',
      ],
      tips: ['Di halaman ini juga ada cara memasang aplikasi di HP.'],
    },
    {
      id: 'buka-tutup-toko-online',
      title: 'Menutup toko online untuk sementara',
      route: '/online-settings',
      summary:
        'Sedang libur atau kewalahan? Toko online bisa berhenti menerima pesanan tanpa menghapus apa pun. Kasir di toko tetap berjalan.',
      steps: [
        `Buka menu ${menu('online-settings')}, tab *Info Toko*.`,
        'Matikan *Status Toko Online*.',
        'Ketuk *Simpan Pengaturan*. Nyalakan lagi dengan cara yang sama saat Anda siap.',
      ],
      details: [
        'Pesanan yang sudah masuk tetap harus diselesaikan.',
        'Nyalakan *Stok habis tidak bisa dibeli online* supaya pembeli tidak memesan barang yang kosong. Hitung stok dulu sebelum menyalakannya.',
      ],
      caution: [
        '*Hapus Toko Online* di bagian bawah bukan untuk libur: pendaftaran dan pengaturan toko online hilang. Produk dan data kasir tetap ada.',
      ],
    },
  ],
};
