import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const superAdmin: HelpCategory = {
  id: 'super-admin',
  title: 'Super Admin (Platform)',
  icon: 'solar:crown-bold-duotone',
  internal: true,
  topics: [
    {
      id: 'ringkasan-platform',
      title: 'Melihat keadaan platform',
      route: '/sa/dashboard',
      summary:
        'Berapa toko yang terdaftar, berapa yang benar-benar berjualan, dan apa yang menunggu keputusan Anda.',
      steps: [
        `Buka menu ${menu('sa-dashboard')}.`,
        'Lihat *Akuisisi dan retensi*. Arti tiap angka tertulis di bawahnya.',
        'Kalau ada toko yang menunggu verifikasi, ketuk *Proses*.',
      ],
    },
    {
      id: 'mengelola-toko',
      title: 'Membantu atau menghentikan sebuah toko',
      route: '/sa/semua-toko',
      summary:
        'Semua toko di platform. Dari sini Anda menyalakan fitur khusus, masuk ke toko untuk membantu, atau menghentikannya.',
      steps: [
        `Buka menu ${menu('sa-semua-toko')}, lalu cari nama toko atau email pemiliknya.`,
        'Ketuk tokonya. Di *Fitur Toko*, nyalakan fitur yang dipakai toko itu.',
        'Untuk melihat masalahnya sendiri, ketuk *Masuk ke toko*.',
      ],
      caution: [
        'Di dalam toko, apa pun yang Anda simpan benar-benar mengubah data toko itu.',
        '*Suspend* langsung mengunci pemilik dan semua staff. Toko tidak bisa berjualan sampai diaktifkan lagi.',
      ],
    },
    {
      id: 'membuat-marketplace',
      title: 'Membuat marketplace',
      route: '/sa/marketplace',
      summary:
        'Marketplace adalah kumpulan toko dalam satu pasar online. Satu toko menjadi admin dan mengurusnya sehari-hari.',
      steps: [
        `Buka menu ${menu('sa-marketplace')}, lalu ketuk *Buat Marketplace* atau tombol +.`,
        'Isi *Nama Marketplace*. Di *Admin Toko*, ketik nama tokonya lalu pilih.',
        'Isi domainnya kalau sudah ada, lalu simpan.',
        'Pilih *Kelola Toko* untuk menambahkan toko yang ikut berjualan: di HP ketuk dulu marketplacenya.',
      ],
      details: ['Satu toko hanya bisa ikut satu marketplace.'],
      caution: ['Kalau admin diganti, toko admin yang lama tidak bisa membuka panelnya lagi.'],
    },
    {
      id: 'verifikasi-toko',
      title: 'Memeriksa dokumen toko',
      route: '/sa/verifikasi',
      summary: 'Toko mengirim KTP dan foto tokonya. Anda memeriksa apakah orang dan tokonya benar ada.',
      steps: [
        `Buka menu ${menu('sa-verifikasi')}, tab *Menunggu*.`,
        'Ketuk tokonya dan cocokkan dokumennya dengan nama pemilik.',
        'Ketuk *Setujui* atau *Tolak*. Tulis di catatan apa yang kurang, lalu ketuk sekali lagi.',
      ],
    },
    {
      id: 'log-platform',
      title: 'Mencari siapa melakukan apa',
      route: '/sa/log-aktivitas',
      summary:
        'Catatan semua tindakan penting di platform: siapa yang melakukannya, terhadap toko mana, dan kapan.',
      steps: [
        `Buka menu ${menu('sa-log')}.`,
        'Pilih jenis tindakan dan aktornya di atas daftar.',
        'Ketuk *Export CSV* kalau catatannya perlu disimpan.',
      ],
      details: ['Catatan disimpan 90 hari. Kotak pencarian hanya mencari di 1.000 entri terbaru.'],
    },
    {
      id: 'pengumuman-platform',
      title: 'Mengirim pengumuman ke toko',
      route: '/sa/pengumuman',
      summary: 'Pengumuman muncul di lonceng notifikasi toko, misalnya tentang fitur baru atau gangguan.',
      steps: [
        `Buka menu ${menu('sa-pengumuman')}, lalu ketuk *Buat Pengumuman* atau tombol +.`,
        'Isi judul dan isinya, lalu pilih *Semua Toko* atau *Pilih Toko*.',
        'Pilih *Kirim Sekarang* atau *Jadwalkan*, lalu kirim.',
      ],
      caution: ['Pengumuman yang sudah terkirim tidak bisa ditarik kembali.'],
      tips: ['Belum yakin? Ketuk *Simpan Draft*.'],
    },
    {
      id: 'admin-platform',
      title: 'Menambah admin platform',
      route: '/sa/admin',
      summary: 'Beri rekan kerja akses ke konsol ini, hanya sejauh yang diperlukan tugasnya.',
      steps: [
        `Buka menu ${menu('sa-admin')}, lalu ketuk *Tambah Admin* atau tombol +.`,
        'Isi nama dan emailnya, lalu pilih *Role*. Penjelasan tiap role tertulis di bawahnya.',
        'Ketuk *Kirim Undangan*. Password sementara dikirim ke email itu.',
      ],
      tips: ['Orang yang sudah tidak bekerja di sini segera dimatikan atau dihapus dari daftar.'],
    },
    {
      id: 'pengaturan-platform',
      title: 'Mengatur platform',
      route: '/sa/pengaturan-platform',
      summary: 'Nama dan kontak platform, nomor WhatsApp pengirim kode, harga pesan, dan komisi marketplace.',
      steps: [
        `Buka menu ${menu('sa-platform')}.`,
        'Ubah yang diperlukan, lalu ketuk *Simpan Pengaturan*.',
        'Kalau nomor WhatsApp diganti, isi nomor HP Anda di *Tes Kirim Pesan* dan ketuk *Tes Kirim*.',
      ],
      caution: [
        'Kalau nomor WhatsApp diputus, pembeli baru di semua toko online tidak menerima kode pendaftaran.',
      ],
    },
    {
      id: 'merek-white-label',
      title: 'Mengurus mitra white-label',
      route: '/sa/white-label',
      summary:
        'Mitra menjual aplikasi ini dengan merek sendiri dan mendapat komisi dari toko yang dibawanya.',
      steps: [
        `Buka menu ${menu('sa-white-label')}.`,
        'Di tab *Pengajuan*, ketuk calon mitra atau *Review*, lalu pilih *Setujui* atau *Tolak*. Kalau disetujui, isi juga komisinya.',
        'Di tab *Pencairan*, transfer komisinya lewat bank, lalu ketuk *Cairkan*.',
        'Unggah bukti transfernya, lalu ketuk *Tandai Sudah Ditransfer*.',
      ],
      caution: ['Aplikasi tidak mentransfer uangnya. Transfer dulu, baru catat.'],
    },
    {
      id: 'aplikasi-toko-online',
      title: 'Membuat aplikasi HP untuk sebuah toko',
      route: '/sa/twa',
      summary: 'Toko online bisa punya aplikasi Android sendiri, dengan nama dan ikon toko itu.',
      steps: [
        `Buka menu ${menu('sa-twa')}.`,
        'Pilih *Atur Branding* (di HP, ketuk dulu tokonya), isi ikon dan *Nama Aplikasi*, lalu ketuk *Simpan*.',
        'Di HP, ketuk tokonya lalu *Build App Native*. Di komputer, ketuk ikon HP di ujung baris.',
        'Pilih *Build APK* untuk dicoba atau *Build AAB (Play Store)* untuk dirilis.',
      ],
      details: ['Toko harus sudah punya domain. Kalau build gagal, sebabnya tertulis di log.'],
      caution: ['Package ID terkunci sejak build pertama. Periksa dulu sebelum membuat aplikasinya.'],
    },
    {
      id: 'aplikasi-kasir',
      title: 'Merilis aplikasi kasir',
      route: '/sa/admin-app',
      summary: 'Aplikasi Android yang dipakai kasir di toko, untuk merek kita sendiri dan untuk merek mitra.',
      steps: [
        `Buka menu ${menu('sa-admin-app')}.`,
        'Ketuk *Build APK*, pasang di HP, dan coba satu penjualan.',
        'Kalau sudah baik, ketuk *Build AAB + Upload ke Play*.',
      ],
      caution: ['Versi yang diunggah ke Play sampai ke semua toko. Coba dulu di HP.'],
    },
  ],
};
