/*
 * Provides the help articles for whoever runs a marketplace of many shops, rather than for a
 * single seller. The articles follow the operator's work: admitting sellers, hiding products,
 * watching orders, confirming transfers, paying sellers out and settling complaints, then the
 * supporting setup. Money passes through three of them in sequence, since a confirmed payment lets
 * the seller prepare the goods, the proceeds build up as seller balance, and a payout or refund is
 * a bank transfer made by the operator outside the app. The text is assembled at import, when the
 * menu(...) lookups are inserted into the strings.
 */
import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

/**
 * Watch two nearly equal menu keys: mart-payment is where buyer transfers are confirmed, while
 * mart-payments is where destination accounts are kept, and the latter has the route
 * /mart/payment-methods instead of one that mirrors its key. Swapping them would still give a
 * valid string but send the operator to the wrong page. Steps that add "di bagian Marketplace"
 * name the menu section as well as the entry; the online shop's banner article does the same with
 * its own section. Cautions mark results that are hard to undo: rejecting a payment cancels the
 * order, and deleting a main category removes its sub-categories but keeps the products.
 */
export const marketplace: HelpCategory = {
  id: 'marketplace',
  title: 'Marketplace (Multi-Seller)',
  icon: 'solar:bag-4-bold-duotone',
  topics: [
    {
      id: 'menerima-seller',
      title: 'Menerima toko yang mau ikut berjualan',
      route: '/mart/sellers',
      summary:
        'Marketplace adalah pasar online berisi banyak toko, dan Anda pengelolanya. Toko yang ingin ikut mendaftar dulu, lalu Anda yang memutuskan.',
      steps: [
        `Buka menu ${menu('mart-sellers')}. Tab *Menunggu* berisi toko yang belum diperiksa.`,
        'Ketuk tokonya untuk melihat siapa pemiliknya. Hubungi dia kalau ragu.',
        'Ketuk *Setujui* atau *Tolak*. Tulis alasannya di *Catatan (opsional)*, lalu ketuk sekali lagi.',
      ],
      details: ['Produk toko baru tampil di marketplace setelah tokonya disetujui.'],
    },
    {
      id: 'moderasi-produk',
      title: 'Menyembunyikan produk yang tidak pantas',
      route: '/mart/products',
      summary:
        'Lihat semua barang yang dijual di marketplace Anda. Barang yang melanggar aturan bisa disembunyikan dari pembeli.',
      steps: [
        `Buka menu ${menu('mart-products')}.`,
        'Cari nama barang atau nama tokonya.',
        'Pilih *Sembunyikan*: di HP ketuk dulu barangnya, di komputer tombolnya di ujung baris.',
        'Untuk menampilkannya lagi, pilih *Tampilkan* dengan cara yang sama.',
      ],
      details: [
        'Barang yang disembunyikan tidak dihapus. Penjual tetap bisa menjualnya di tokonya sendiri.',
        'Pesanan yang sudah masuk tetap berjalan.',
      ],
    },
    {
      id: 'banner-marketplace',
      title: 'Memasang banner marketplace',
      route: '/mart/banner',
      summary: 'Banner adalah gambar besar di bagian atas halaman depan marketplace.',
      steps: [
        `Buka menu ${menu('mart-banner')} di bagian Marketplace, lalu ketuk *Tambah Banner* atau tombol +.`,
        'Pilih *Template* dan isi judulnya, atau pilih *Gambar Penuh* lalu unggah gambar dan beri nama.',
        'Lihat hasilnya di *Pratinjau*, lalu ketuk *Simpan*.',
      ],
      details: [
        'Panah di daftar mengatur banner mana yang tampil lebih dulu.',
        'Banner ini terpisah dari banner toko online Anda sendiri.',
      ],
    },
    {
      id: 'pesanan-marketplace',
      title: 'Melihat pesanan marketplace',
      route: '/mart/orders',
      summary:
        'Semua pesanan pembeli dari semua toko ada di sini. Gunanya untuk memantau dan menjawab pertanyaan. Yang mengirim barang adalah penjualnya.',
      steps: [
        `Buka menu ${menu('mart-orders')} di bagian Marketplace.`,
        'Cari nomor pesanan, nama pembeli, atau nama toko.',
        'Ketuk pesanannya untuk melihat barang, ongkir, dan sampai di mana tiap toko memprosesnya.',
      ],
      details: ['Satu pesanan bisa berisi barang dari beberapa toko. Tiap toko mengirim bagiannya sendiri.'],
    },
    {
      id: 'konfirmasi-pembayaran-marketplace',
      title: 'Mengonfirmasi pembayaran pembeli',
      route: '/mart/payment',
      summary:
        'Pembeli yang membayar dengan transfer mengirim bukti. Penjual baru menyiapkan barang setelah Anda memastikan uangnya masuk.',
      steps: [
        `Buka menu ${menu('mart-payment')} di bagian Marketplace.`,
        'Ketuk pembayarannya, atau *Lihat Detail* di komputer, untuk melihat bukti transfernya.',
        'Cek di rekening marketplace apakah uang dengan jumlah itu benar-benar masuk.',
        'Ketuk *Konfirmasi*, lalu *Ya, Konfirmasi*.',
      ],
      details: ['Selesaikan dalam satu hari. Pesanan yang terlalu lama menunggu bisa batal sendiri.'],
      caution: ['*Tolak* langsung membatalkan pesanan itu. Pembeli harus memesan lagi.'],
    },
    {
      id: 'pencairan-seller',
      title: 'Mencairkan uang penjual',
      route: '/mart/payout',
      summary:
        'Hasil penjualan terkumpul sebagai saldo penjual. Kalau penjual memintanya, Anda mentransfer uangnya dan mencatat buktinya di sini.',
      steps: [
        `Buka menu ${menu('mart-payout')} di bagian Marketplace.`,
        'Pilih *Proses*, lalu ketuk *Proses* sekali lagi, supaya penjual tahu uangnya sedang diurus.',
        'Transfer uangnya lewat bank ke rekening yang tertulis.',
        'Pilih *Selesai*, unggah foto bukti transfernya, lalu ketuk *Tandai selesai*.',
      ],
      details: [
        'Di HP, ketuk permintaannya untuk melihat pilihan ini. Di komputer, pilihannya ada di ujung baris.',
      ],
      caution: [
        'Aplikasi tidak mentransfer uangnya. Jangan menandai selesai sebelum Anda benar-benar mentransfer.',
        'Cocokkan nama pemilik rekening. Kalau tidak sesuai, pilih *Tolak*.',
      ],
    },
    {
      id: 'komplain-marketplace',
      title: 'Menyelesaikan komplain',
      route: '/mart/dispute',
      summary:
        'Saat pembeli mengeluh, uang pesanannya ditahan sampai Anda memutuskan. Dengarkan kedua pihak sebelum memilih.',
      steps: [
        `Buka menu ${menu('mart-dispute')} di bagian Marketplace, lalu ketuk komplainnya.`,
        'Baca keluhannya. Kalau masih perlu bertanya, ketuk *Tandai sedang diperiksa* dan buka lagi nanti.',
        'Pilih *Keputusan*: uang kembali semua, sebagian, barang dikirim balik dulu, atau komplain ditolak.',
        'Tulis alasan Anda, lalu ketuk *Simpan*.',
      ],
      details: [
        'Kalau uang harus kembali, saldo penjual dipotong. Anda yang mentransfer ke pembeli, lalu menyimpan buktinya di komplain yang sama.',
      ],
      caution: ['Keputusan yang sudah disimpan tidak bisa diubah, kecuali barang masih ditunggu kembali.'],
    },
    {
      id: 'kategori-marketplace',
      title: 'Menyusun kategori marketplace',
      route: '/mart/categories',
      summary: 'Kategori ini dipakai semua toko di marketplace, supaya pembeli mudah mencari barang.',
      steps: [
        `Buka menu ${menu('mart-categories')} di bagian Marketplace, lalu ketuk *Tambah Kategori* atau tombol +.`,
        'Isi *Nama Kategori*. Emoji boleh ditambahkan sebagai ikon.',
        'Pilih *Kategori Induk* kalau ini bagian dari kategori lain.',
        'Ketuk *Simpan*.',
      ],
      caution: ['Menghapus kategori utama juga menghapus sub-kategorinya. Produknya tetap ada.'],
    },
    {
      id: 'rekening-marketplace',
      title: 'Mengatur rekening tujuan pembeli',
      route: '/mart/payment-methods',
      summary: 'Rekening di sini ditampilkan kepada pembeli marketplace saat mereka membayar.',
      steps: [
        `Buka menu ${menu('mart-payments')} di bagian Marketplace, lalu ketuk *Tambah* atau tombol +.`,
        'Pilih banknya, lalu isi *Nomor Rekening / VA* dan *Atas Nama*.',
        'Periksa nomornya sekali lagi, lalu ketuk *Simpan*.',
      ],
      caution: ['Salah satu angka berarti uang pembeli masuk ke rekening orang lain.'],
      tips: ['Rekening yang sedang tidak dipakai cukup dimatikan di daftar.'],
    },
    {
      id: 'pengaturan-marketplace',
      title: 'Melihat nama marketplace',
      route: '/mart/settings',
      summary: 'Halaman ini menunjukkan nama dan kalimat singkat yang dilihat pembeli di marketplace Anda.',
      steps: [
        `Buka menu ${menu('mart-settings')}.`,
        'Periksa *Nama Marketplace* dan *Tagline*.',
        'Kalau ada yang perlu diganti, hubungi operator platform.',
      ],
      tips: [
        `Potongan dari setiap penjualan diatur di menu ${menu('mart-commission')} di bagian Marketplace.`,
      ],
    },
  ],
};
