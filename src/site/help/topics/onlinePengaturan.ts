/*
 * Collects the help articles for setting up and adjusting a shop's own online store: activation,
 * appearance, address, opening hours, rewards, paid messages, questions and answers, categories
 * and banners. Activation comes first because the settings menu that most of the later articles
 * open replaces the onboarding menu once the shop is active. Those articles then differ mainly by
 * the tab they send the reader to. As with the other categories, the object is plain data created
 * when the module loads, with menu names already merged into the text, so importers share one
 * instance and should treat it as read-only.
 */
import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

/**
 * Six of the nine topics use the route /online-settings, so the route alone does not identify an
 * article, and the tab named in the first step does the rest. Points and paid WhatsApp messages
 * both sit under *Poin*; renaming that tab means editing both. Most settings articles end with
 * *Simpan Pengaturan*, but a custom domain and a Q&A entry have their own *Simpan*, so the labels
 * are not interchangeable. One token equals one rupiah: a 10.000 token balance covers 10.000
 * rupiah of messages, and when it runs out the messages stop while shopping continues. Optional
 * lists are simply left out, as in the opening-hours topic.
 */
export const onlinePengaturan: HelpCategory = {
  id: 'online-pengaturan',
  title: 'Toko Online. Pengaturan',
  icon: 'solar:shop-2-bold-duotone',
  topics: [
    {
      id: 'membuka-toko-online',
      title: 'Membuka toko online',
      route: '/online-onboarding',
      summary:
        'Toko online adalah halaman belanja milik toko Anda sendiri. Pembeli memilih barang dan membayar dari HP mereka. Harga dan stoknya sama dengan di kasir.',
      steps: [
        `Buka menu ${menu('online-onboarding')}, lalu ketuk *Mulai Daftar*.`,
        'Isi nama toko, alamat link toko, dan *Nomor WhatsApp*, lalu ketuk *Lanjut*.',
        'Isi alamat toko. Di *Kota / Kecamatan*, ketik nama kecamatan lalu pilih dari daftar.',
        'Periksa ringkasannya, lalu ketuk *Aktifkan Toko Online*.',
        `Buka menu ${menu('products')} dan tentukan barang yang dijual. Di HP, ketuk barangnya lalu pilih *Jual online*. Di komputer, nyalakan tombol gesernya di kolom *ONLINE*.`,
      ],
      details: [
        'Alamat toko dipakai untuk menghitung ongkir ke pembeli.',
        'Link toko hanya bisa diganti sekali sebulan, jadi pilih nama yang mudah diingat.',
        `Setelah toko aktif, menu ini berganti menjadi ${menu('online-settings')}.`,
      ],
    },
    {
      id: 'tampilan-toko-online',
      title: 'Mengatur tampilan toko online',
      route: '/online-settings',
      summary: 'Logo, nama, warna, dan susunan halaman depan yang dilihat pembeli saat membuka toko Anda.',
      steps: [
        `Buka menu ${menu('online-settings')}, tab *Info Toko*.`,
        'Ketuk *Ganti Ikon*, lalu *Unggah Ikon*. Pilih logo yang berbentuk kotak dan ketuk *Terapkan*.',
        'Isi *Nama Toko Online*, *Deskripsi Toko*, dan *Pesan Selamat Datang*.',
        'Pilih *Warna Tema Toko* dan *Tampilan Beranda*.',
        'Ketuk *Simpan Pengaturan*.',
      ],
      details: ['Logo yang sama dipakai di halaman toko dan sebagai ikon aplikasinya di HP pembeli.'],
    },
    {
      id: 'alamat-toko-online',
      title: 'Mengganti alamat (link) toko online',
      route: '/online-settings',
      summary:
        'Toko Anda mendapat alamat gratis. Kalau punya nama domain sendiri, misalnya tokosaya.com, alamat itu bisa dipakai juga.',
      steps: [
        `Buka menu ${menu('online-settings')}, tab *Info Toko*.`,
        'Untuk alamat gratis, ubah *Slug Toko* lalu ketuk *Simpan Pengaturan*.',
        'Untuk domain sendiri, isi *Domain Kustom* lalu ketuk *Simpan* di sampingnya.',
        'Kalau muncul dua nameserver, salin keduanya ke tempat Anda membeli domain. Setelah itu domain aktif sendiri.',
      ],
      details: [
        'Masing-masing hanya bisa diganti sekali sebulan.',
        'Domain baru bisa butuh beberapa menit sampai beberapa jam sebelum terbuka.',
      ],
      caution: [
        'Beri tahu pembeli alamat yang baru. Jangan mengandalkan link lama yang sudah Anda bagikan.',
        'Mengganti nameserver juga memindahkan email yang memakai domain itu. Hubungi kami dulu kalau domain Anda dipakai untuk email.',
      ],
    },
    {
      id: 'jam-buka-toko-online',
      title: 'Mengatur jam buka toko online',
      route: '/online-settings',
      summary: 'Beri tahu pembeli hari apa dan jam berapa toko Anda melayani pesanan.',
      steps: [
        `Buka menu ${menu('online-settings')}, tab *Jam Operasional*.`,
        'Nyalakan hari buka, lalu isi jam buka dan jam tutupnya.',
        'Matikan hari libur. Hari itu tertulis *Tutup*.',
        'Ketuk *Simpan Pengaturan*.',
      ],
    },
    {
      id: 'poin-dan-referral',
      title: 'Memberi poin dan hadiah ajak teman',
      route: '/online-settings',
      summary:
        'Pembeli toko online bisa mengumpulkan poin setiap belanja. Yang mengajak teman juga bisa diberi hadiah.',
      steps: [
        `Buka menu ${menu('online-settings')}, tab *Poin*.`,
        'Nyalakan *Aktifkan Poin* dan isi berapa rupiah belanja untuk satu poin. Contoh hitungannya tertulis di bawahnya.',
        'Untuk hadiah ajak teman, nyalakan *Aktifkan Referral* dan pilih hadiahnya berupa *Poin* atau *Saldo*.',
        'Ketuk *Simpan Pengaturan*.',
      ],
      details: [
        'Poin masuk setelah pesanan selesai, bukan saat dipesan.',
        'Pengajak mendapat hadiah setiap kali temannya menyelesaikan belanja, bukan hanya yang pertama.',
      ],
      caution: ['Hadiah berupa saldo bisa ditarik tunai oleh pembeli. Itu uang toko Anda, jadi hitung dulu.'],
    },
    {
      id: 'pesan-whatsapp-pembeli',
      title: 'Mengirim pesan WhatsApp otomatis ke pembeli',
      route: '/online-settings',
      summary:
        'Aplikasi bisa mengirim kode pendaftaran, tautan ganti password, dan tagihan ke WhatsApp pembeli. Setiap pesan dibayar dengan token.',
      steps: [
        `Buka menu ${menu('online-settings')}, tab *Poin*.`,
        'Di bagian *Token Layanan*, lihat sisa token. Kalau kurang, ketuk *Beli Token* dan ikuti cara bayarnya.',
        'Di bagian *Pesan WhatsApp (Berbayar)*, nyalakan pesan yang Anda inginkan.',
        'Ketuk *Simpan Pengaturan*.',
      ],
      details: [
        'Satu token sama dengan satu rupiah. Harga per pesan tertulis di bagian *Token Layanan*.',
        'Kalau token habis, pesannya berhenti sendiri. Pembeli tetap bisa berbelanja.',
      ],
      tips: ['Kabar untuk Anda sendiri, misalnya saat ada pesanan baru, diatur di tab *Notifikasi*.'],
    },
    {
      id: 'tanya-jawab-toko-online',
      title: 'Menulis tanya jawab untuk pembeli',
      route: '/online-settings',
      summary:
        'Pertanyaan yang sering datang, seperti lama pengiriman, bisa dijawab sekali saja. Pembeli membacanya di halaman bantuan toko Anda.',
      steps: [
        `Buka menu ${menu('online-settings')}, tab *Q&A*.`,
        'Ketuk *Tambah Q&A*.',
        'Isi *Pertanyaan* dan *Jawaban*. *Kategori* boleh diisi untuk mengelompokkan, misalnya Pengiriman.',
        'Ketuk *Simpan*. Jawabannya langsung tampil.',
      ],
      tips: [
        'Untuk menyembunyikan sebuah jawaban tanpa menghapusnya, ketuk ikon pensilnya, matikan *Tampilkan*, lalu ketuk *Simpan*.',
      ],
    },
    {
      id: 'kategori-toko-online',
      title: 'Menyusun kategori toko online',
      route: '/online-categories',
      summary:
        'Kategori membantu pembeli menemukan barang. Kategori toko online terpisah dari kategori di kasir, jadi susunannya boleh berbeda.',
      steps: [
        `Buka menu ${menu('online-categories')}.`,
        'Ketuk *Salin dari Kategori Offline* (di HP: *Salin* di samping judul) untuk memakai kategori kasir yang sudah ada, centang yang diinginkan, lalu ketuk tombol Salin di bawahnya.',
        'Untuk membuat yang baru, ketuk *Tambah Kategori* atau tombol +, isi namanya, lalu ketuk *Simpan*.',
        'Atur urutannya dengan panah di daftar. Di HP, ketuk kategorinya lalu pilih *Naikkan urutan* atau *Turunkan urutan*.',
      ],
      details: [
        'Pilih *Kategori Induk* kalau kategori baru ini bagian dari kategori lain, misalnya Kopi di bawah Minuman.',
        'Kategori yang dimatikan tidak dilihat pembeli.',
      ],
    },
    {
      id: 'banner-toko-online',
      title: 'Memasang banner promo',
      route: '/online-banner',
      summary: 'Banner adalah gambar besar yang bergantian di halaman depan toko online, cocok untuk promo.',
      steps: [
        `Buka menu ${menu('online-banner')} di bagian Toko Online, lalu ketuk *Tambah Banner* atau tombol +.`,
        'Pilih *Template* untuk menulis judul di atas warna, atau *Gambar Penuh* untuk memakai gambar sendiri.',
        'Isi judul atau nama bannernya. Hasilnya langsung terlihat di *Pratinjau*.',
        'Kalau ingin ada tombol di banner, isi tulisannya. Di *Tujuan Tombol*, pilih apa yang terbuka saat tombol itu diketuk pembeli.',
        'Ketuk *Simpan*.',
      ],
      details: ['Urutan tampil diatur dengan panah di daftar.'],
      tips: ['Promo sudah lewat? Matikan bannernya. Nanti bisa dinyalakan lagi.'],
    },
  ],
};
