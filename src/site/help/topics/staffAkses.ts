import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const staffAkses: HelpCategory = {
  id: 'staff-akses',
  title: 'Staff, Role & Outlet',
  icon: 'solar:shield-user-bold-duotone',
  topics: [
    {
      id: 'menambah-staff',
      title: 'Memberi staff akun sendiri',
      route: '/staff',
      summary:
        'Setiap orang yang bekerja di toko sebaiknya masuk dengan akunnya sendiri. Dengan begitu kelihatan siapa yang mencatat penjualan, dan tiap orang hanya membuka menu yang ia perlukan.',
      steps: [
        `Buka menu ${menu('staff')}, lalu ketuk *Tambah Staff* atau tombol +.`,
        'Isi *Nama Lengkap*, *Email*, dan *Password*.',
        'Pilih *Role*, yaitu tugasnya di toko.',
        'Ketuk *Simpan*, lalu beri tahu staff email dan password itu. Ia langsung bisa masuk.',
      ],
      details: [
        'Kalau staff lupa password, pilih *Reset Password* pada namanya dan buat yang baru.',
        'Untuk staff yang sedang cuti atau sudah berhenti, pilih *Nonaktifkan* pada namanya. Di komputer, matikan tombol gesernya. Ia tidak bisa masuk lagi sampai diaktifkan kembali.',
        'Akun pemilik dan admin tidak bisa diubah atau dihapus dari sini.',
      ],
      tips: [
        'Di HP, ketuk nama staff untuk melihat semua pilihannya. Di komputer, pilihannya berupa ikon di ujung baris.',
        'Pilih role Kurir untuk orang yang mengantar pesanan.',
      ],
    },
    {
      id: 'mengatur-role',
      title: 'Mengatur siapa boleh membuka apa',
      route: '/roles',
      summary:
        'Role adalah tugas di toko, misalnya kasir atau penjaga gudang. Di sini Anda menentukan menu apa yang terlihat oleh orang dengan tugas itu.',
      steps: [
        `Buka menu ${menu('roles')}, lalu ketuk *Tambah Role* atau tombol +.`,
        'Isi *Nama Role*, misalnya Gudang.',
        'Di bagian *Akses Menu*, centang menu yang boleh ia buka.',
        'Di bagian *Permission Aksi*, centang hal yang boleh ia lakukan, misalnya memberi diskon.',
        `Ketuk *Simpan*. Setelah itu pilih role ini untuk staff di menu ${menu('staff')}.`,
      ],
      details: ['Satu role bisa dipakai banyak staff. Mengubah role berarti mengubah akses mereka semua.'],
      caution: [
        'Sebelum menghapus role, beri dulu role lain kepada staff yang memakainya. Jumlah staff tertulis di daftar.',
      ],
    },
    {
      id: 'mengelola-outlet',
      title: 'Menambah cabang',
      route: '/outlets',
      summary:
        'Outlet adalah tempat Anda berjualan. Toko dengan beberapa cabang punya satu outlet untuk tiap cabang, masing-masing dengan stok, shift, dan laporan sendiri.',
      steps: [
        `Buka menu ${menu('outlets')}, lalu ketuk *Tambah Outlet* atau tombol +.`,
        'Isi *Nama Outlet* dan *Alamat*, lalu ketuk *Simpan*.',
        'Untuk bekerja di cabang itu, ketuk nama outlet di pojok kiri atas dan pilih cabangnya.',
      ],
      details: [
        'Cabang yang masih punya stok, shift terbuka, atau orang yang sedang masuk di sana tidak bisa dihapus. Outlet terakhir juga tidak bisa dihapus.',
      ],
      tips: [
        'Cabang yang tutup sementara cukup dimatikan. Di HP, ketuk cabangnya lalu pilih *Nonaktifkan*. Di komputer, matikan tombol gesernya. Datanya tetap tersimpan.',
      ],
    },
    {
      id: 'membaca-email',
      title: 'Membaca dan mengirim email',
      route: '/mail',
      summary:
        'Kotak surat untuk alamat email yang disediakan bagi akun Anda. Email dari pemasok atau pelanggan bisa dibaca di sini, dan Anda bisa menulis email baru.',
      steps: [
        'Buka halaman Email lewat tautan di samping judul topik ini. Halaman ini tidak ada di menu.',
        'Ketuk sebuah email untuk membacanya.',
        'Untuk mengirim, ketuk ikon pensil di samping judul Email.',
        'Isi *Kepada*, *Subjek*, dan *Pesan*, lalu ketuk *Kirim*.',
      ],
      details: [
        'Email yang sudah Anda kirim ada di tab *Terkirim*.',
        'Lampiran belum bisa dikirim dari sini.',
      ],
      caution: ['Email yang sudah terkirim tidak bisa ditarik kembali.'],
    },
  ],
};
