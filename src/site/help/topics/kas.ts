import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const kas: HelpCategory = {
  id: 'kas',
  title: 'Kas & Keuangan',
  icon: 'solar:wallet-money-bold-duotone',
  topics: [
    {
      id: 'akun-kas',
      title: 'Mengatur tempat uang toko',
      route: '/kas',
      summary:
        'Akun kas adalah tempat uang toko berada: laci, rekening bank, atau e-wallet. Saldonya dihitung sendiri dari penjualan dan pengeluaran.',
      steps: [
        `Buka menu ${menu('kas')}, lalu ketuk *Tambah Akun Kas* (di HP: tombol + di kanan bawah).`,
        'Isi *Nama Akun* dan pilih *Tipe*: tunai, bank, atau e-wallet.',
        'Isi *Saldo Awal* dengan uang yang ada sekarang, lalu ketuk *Tambah Akun*.',
        'Supaya kasir bisa menerima QRIS, pilih akunnya di *Pembayaran QRIS* dan unggah gambar QR toko.',
        'Menyetor uang laci ke bank? Ketuk *Transfer* (di komputer: *Transfer Antar Kas*), pilih asal dan tujuannya, lalu isi jumlahnya.',
      ],
      details: [
        'Akun bertanda *Default* dipakai untuk penjualan tunai. Akun itu baru bisa dimatikan setelah akun lain dijadikan default.',
        'Matikan *Piutang / Kredit Pelanggan* kalau toko tidak menerima hutang.',
      ],
      caution: [
        'Menghapus akun kas juga menghapus semua riwayat uangnya. Lebih aman ketuk *Edit*, lalu matikan *Akun Aktif*.',
      ],
    },
    {
      id: 'arus-kas',
      title: 'Melihat uang masuk dan keluar',
      route: '/arus-kas',
      summary: 'Satu daftar untuk semua pergerakan uang: penjualan, belanja, bayar hutang, dan pindah kas.',
      steps: [
        `Buka menu ${menu('arus-kas')}.`,
        'Pilih periodenya, misalnya hari ini atau bulan ini.',
        'Lihat *Arus Bersih*: uang masuk dikurangi uang keluar.',
        'Cari keterangan tertentu kalau ada yang ingin dicek.',
      ],
      details: ['Daftar ini terisi sendiri dan hanya untuk dilihat.'],
    },
    {
      id: 'uang-masuk',
      title: 'Mencatat uang masuk selain penjualan',
      route: '/kas-masuk',
      summary:
        'Ada uang masuk yang bukan dari kasir, misalnya tambahan modal atau hasil jual kardus? Catat di sini.',
      steps: [
        `Buka menu ${menu('kas-masuk')}, lalu ketuk *Tambah Pemasukan* (di HP: tombol + di kanan bawah).`,
        'Isi *Keterangan* dan *Jumlah*.',
        'Pilih *Kategori*: Setoran Modal untuk tambahan modal, Lainnya untuk hasil jual kardus.',
        'Pilih *Akun Kas* tempat uang itu disimpan.',
        'Ketuk *Simpan*. Saldo akun itu langsung bertambah.',
      ],
      caution: [
        'Penjualan di kasir sudah tercatat sendiri. Jangan dicatat lagi, nanti terhitung dua kali.',
        'Pemasukan yang sudah disimpan tidak bisa diubah atau dihapus. Periksa dulu jumlahnya.',
      ],
    },
    {
      id: 'uang-keluar',
      title: 'Mencatat pengeluaran toko',
      route: '/kas-keluar',
      summary: 'Listrik, gaji, sewa, plastik: catat semuanya supaya laba yang Anda lihat benar.',
      steps: [
        `Buka menu ${menu('kas-keluar')}, lalu ketuk *Tambah Pengeluaran* (di HP: tombol + di kanan bawah).`,
        'Isi *Keterangan* dan pilih *Kategori*, misalnya Utilitas untuk listrik.',
        'Pilih *Akun Kas* yang dipakai membayar, lalu isi *Jumlah*.',
        'Ketuk *Simpan*. Saldo akun itu langsung berkurang.',
      ],
      details: [
        'Ketuk pengeluaran yang Anda ketik sendiri untuk mengubah atau menghapusnya. Yang tercatat otomatis tidak bisa.',
        `Belanja stok dicatat di menu ${menu('pembelian')}, bukan di sini.`,
      ],
      tips: ['Uang laci yang dipakai untuk keperluan toko juga dicatat, supaya laci cocok saat tutup shift.'],
    },
    {
      id: 'hutang-piutang-transaksi',
      title: 'Menagih pelanggan dan membayar supplier',
      route: '/hutang-piutang',
      summary:
        'Hutang toko ke supplier dan hutang pelanggan ke toko terkumpul di sini. Isinya datang sendiri dari kasir dan pembelian.',
      steps: [
        `Buka menu ${menu('hutang-piutang')}.`,
        'Tab *Hutang* adalah yang harus Anda bayar. Tab *Piutang* adalah yang harus Anda tagih.',
        'Ketuk *Terima* saat pelanggan membayar, atau *Bayar* saat Anda membayar supplier.',
        'Isi *Jumlah Bayar*. Boleh dicicil. Pilih *Akun Kas*, lalu ketuk *Terima Pembayaran* atau *Bayar*.',
      ],
      details: ['Kas, sisa hutang, dan data pelanggan ikut berubah.'],
      tips: ['Pilih status *Jatuh Tempo* di filter untuk melihat siapa yang sudah lewat waktunya.'],
    },
    {
      id: 'hutang-piutang-lain',
      title: 'Mencatat pinjaman di luar jual beli',
      route: '/hutang-piutang-umum',
      summary: 'Untuk pinjaman dari saudara, bon pegawai, atau uang titipan, yang tidak lewat kasir.',
      steps: [
        `Buka menu ${menu('hutang-piutang-umum')}.`,
        'Pilih tab *Hutang* kalau Anda yang meminjam, atau *Piutang* kalau orang lain yang meminjam.',
        'Ketuk *Tambah* (di HP: tombol + di kanan bawah), isi *Nama Pihak* dan *Jumlah*, lalu ketuk *Simpan*.',
        'Saat dibayar, ketuk *Bayar* atau *Terima* (di HP: ketuk dulu namanya).',
        'Isi *Jumlah Bayar*, pilih *Akun Kas*, lalu ketuk *Bayar* atau *Terima Pembayaran*.',
      ],
      details: [
        'Pembayarannya mengubah saldo kas.',
        'Janji bayar dan keterangan lain bisa ditulis di *Catatan*.',
      ],
      caution: [
        `Mencatat pinjaman baru belum mengubah saldo kas. Uang yang Anda terima dicatat di menu ${menu('kas-masuk')}, yang Anda pinjamkan di menu ${menu('kas-keluar')}, dengan tanggal dan jumlah yang sama.`,
        'Catatan yang dihapus tidak bisa dikembalikan.',
      ],
    },
  ],
};
