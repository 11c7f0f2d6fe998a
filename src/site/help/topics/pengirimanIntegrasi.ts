import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const pengirimanIntegrasi: HelpCategory = {
  id: 'pengiriman-integrasi',
  title: 'Pengiriman & Integrasi',
  icon: 'solar:delivery-bold-duotone',
  topics: [
    {
      id: 'kurir-toko',
      title: 'Mengantar dengan kurir sendiri',
      route: '/expeditions',
      summary:
        'Kalau barang diantar oleh orang toko, tentukan di sini ongkirnya dan daerah yang dilayani. Pembeli melihat pilihan ini saat membayar di toko online.',
      steps: [
        `Buka menu ${menu('expeditions')} di bagian Toko Online.`,
        'Pastikan *Kurir Toko* menyala, lalu ketuk *Tambah Kurir* atau tombol +.',
        'Isi *Nama layanan*, misalnya Antar Dalam Kota.',
        'Pilih *Harga Tetap* dan isi harganya. Isi 0 kalau gratis.',
        'Pilih *Cakupan pengiriman*, lalu ketuk *Simpan*.',
      ],
      details: [
        'Dengan *Ongkir Menyusul*, Anda menghitung ongkir setelah pesanan masuk dan pembeli membayarnya terpisah.',
        'Harga *Per Jarak* baru tampil ke pembeli setelah toko terhubung ke layanan pengiriman.',
      ],
      tips: [
        `Orang yang mengantar diberi akun dengan role Kurir di menu ${menu('staff')}. Tugasnya dibagikan di menu ${menu('pengiriman-kurir')}.`,
      ],
    },
    {
      id: 'alamat-dan-ekspedisi',
      title: 'Memilih ekspedisi dan alamat pengirim',
      route: '/expeditions',
      summary:
        'Ekspedisi membawa paket ke luar kota. Ongkirnya dihitung dari alamat toko Anda, jadi alamat itu harus benar.',
      steps: [
        `Buka menu ${menu('expeditions')} di bagian Toko Online.`,
        'Di bagian *Alamat Pengiriman*, isi nama, nomor HP, dan alamat toko.',
        'Di *Kota / Kecamatan*, ketik nama kecamatan lalu pilih dari daftar.',
        'Kalau peta terbuka, geser pin ke lokasi toko dan ketuk *Gunakan Lokasi Ini*. Setelah itu ketuk *Simpan*.',
        'Di bagian *Ekspedisi Nasional*, nyalakan ekspedisi yang ada di dekat toko Anda. Kalau masih terkunci, ketuk *Hubungkan* dulu.',
      ],
      details: [
        'Ekspedisi terkunci sampai toko terhubung ke layanan pengiriman. Caranya ada di topik Menghubungkan layanan pengiriman.',
        'Alamat ini juga dipakai kurir untuk menjemput paket.',
      ],
    },
    {
      id: 'menghubungkan-pengiriman',
      title: 'Menghubungkan layanan pengiriman',
      route: '/integrasi/pengiriman',
      summary:
        'Dropvex menghubungkan toko Anda dengan banyak ekspedisi sekaligus. Setelah terhubung, ongkir dihitung sendiri saat pembeli membayar.',
      steps: [
        `Buka menu ${menu('integrasi-shipping')} di bagian Integrasi.`,
        'Ketuk *Aktifkan Pengiriman Dropvex*.',
        'Pilih *Buatkan otomatis di sini*, lalu ketuk *Lanjut*.',
        'Pilih paketnya, lalu ketuk *Lanjutkan*.',
        `Setelah aktif, nyalakan ekspedisinya di menu ${menu('expeditions')} di bagian Toko Online.`,
      ],
      details: [
        'Menghitung ongkir tidak dipungut biaya. Membuat resi otomatis butuh paket Enterprise.',
        'Sudah punya akun Dropvex? Tempel kuncinya di *API Key Dropvex (secret)*, lalu ketuk *Hubungkan*.',
      ],
      caution: ['Kunci API itu rahasia. Jangan kirim ke orang lain.'],
    },
    {
      id: 'asisten-chat-ai',
      title: 'Memakai asisten chat AI',
      route: '/integrasi/ai-chat',
      summary:
        'Replyza menjawab pertanyaan pembeli di WhatsApp secara otomatis, juga saat toko tutup. Anda bisa mengambil alih percakapan kapan saja.',
      steps: [
        `Buka menu ${menu('integrasi-aichat')}, lalu ketuk *Aktifkan Replyza*.`,
        'Baca data toko yang dikirim untuk membuat akun, lalu ketuk *Lanjut*.',
        'Pilih paket. Untuk mencoba dulu, pilih yang gratis dan ketuk *Aktifkan Gratis*.',
        'Di halaman Replyza yang terbuka, sambungkan nomor WhatsApp toko dan isi informasi produk.',
      ],
      details: ['Replyza dibuat oleh mitra kami. Akun dan tagihannya terpisah dari aplikasi ini.'],
      caution: [
        'Asisten menjawab dari informasi yang Anda isi. Periksa harga dan stok di sana, karena pembeli akan memegang jawabannya.',
      ],
    },
  ],
};
