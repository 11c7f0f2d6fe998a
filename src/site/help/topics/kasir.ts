/*
 * Supplies the Indonesian help articles for the cashier screen as one static object, from a first
 * sale through to selling offline. Nothing here runs on demand: the object is built once while the
 * module loads, and each menu(...) call inside a template string is resolved at that moment, so
 * the finished articles hold plain text. The articles share one shape, with a short summary,
 * ordered steps, and optional details, tips and cautions. Several describe the same cart and
 * payment flow from different starting points, so a change to one button or rule on that screen
 * usually touches more than one article.
 */
import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

/**
 * Ids tell these articles apart, since all but the offline one (/orders) share the route /pos.
 * Steps are read in array order, and labels between asterisks name what the user taps, so keep the
 * asterisks paired. The order article reuses *Bayar Nanti (Hutang)* and *Uang Muka (DP)* from the
 * debt article; reword them together. Keep the money rules consistent too: a saved bill changes
 * neither stock nor cash, while a debt sale cuts stock at once and raises cash only by the down
 * payment. Selling 100.000 with 30.000 down adds 30.000 to cash and leaves 70.000 owed.
 */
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
        'Layar kasir dipakai untuk melayani pembeli: pilih barang, terima uang, lalu beri struk. Stok dan kas ikut berubah sendiri.',
      steps: [
        'Ketuk barang yang dibeli. Ketuk lagi untuk menambah jumlahnya.',
        'Di HP, buka keranjang dengan tombol lebar di bawah layar. Di komputer, keranjang selalu terlihat di kanan.',
        'Periksa isi keranjang, lalu ketuk *Bayar*.',
        'Pilih *Tunai*, lalu ketik uang yang diterima. Kalau uangnya pas, ketuk *Pas*.',
        'Ketuk *Konfirmasi Pembayaran*. Kembaliannya tertulis di atas struk.',
        'Untuk mencetak struk, ketuk *Cetak*, lalu *Cetak Struk*. Ketuk *Baru* untuk melayani pembeli berikutnya.',
      ],
      details: [
        'Barang yang punya varian, misalnya ukuran atau rasa, menanyakan variannya dulu.',
        'Kalau kasir belum membuka shift, aplikasi memintanya sebelum pembayaran. Isi keranjang tidak hilang.',
      ],
      tips: [
        'Salah ketuk? Ketuk tanda kurang di baris barang itu. Kalau tinggal satu, gambar tempat sampah menghapusnya.',
      ],
    },
    {
      id: 'qris-dan-transfer',
      title: 'Menerima QRIS dan transfer',
      route: '/pos',
      summary:
        'Pembeli bisa membayar dengan memindai QRIS toko atau transfer ke rekening toko. Uangnya dicatat di akun kas yang sesuai, bukan di laci.',
      steps: [
        'Isi keranjang, lalu ketuk *Bayar*.',
        'Pilih *QRIS* dan tunjukkan kodenya kepada pembeli. Ketuk *Perbesar* supaya mudah dipindai.',
        'Untuk transfer, pilih *Transfer*, lalu ketuk rekening yang dituju pembeli.',
        'Lihat dulu di HP atau aplikasi bank Anda bahwa uangnya sudah masuk.',
        'Ketuk *Konfirmasi Pembayaran*.',
      ],
      details: [`Gambar QRIS dan daftar rekening diatur di menu ${menu('kas')}.`],
      caution: [
        'Aplikasi tidak memeriksa apakah uangnya sudah masuk. Setelah dikonfirmasi, penjualan tercatat lunas.',
      ],
    },
    {
      id: 'mencari-dan-scan-barang',
      title: 'Mencari barang dan memindai barcode',
      route: '/pos',
      summary: 'Kalau barangnya banyak, tidak perlu menggulir layar. Ketik namanya atau pindai barcode-nya.',
      steps: [
        'Ketik sebagian nama, SKU, atau angka barcode di kotak pencarian di atas daftar barang.',
        'Atau ketuk gambar bingkai bergaris di sebelah kotak itu (*Scan barcode*) dan arahkan kamera ke kemasan.',
        'Punya alat pemindai? Langsung pindai saja. Barangnya masuk ke keranjang tanpa menyentuh layar.',
      ],
      tips: [
        'Deretan kategori di bawah pencarian mempersempit daftar. Ketuk *Semua* untuk melihat semua barang lagi.',
        `Barcode diisi di data barang, di menu ${menu('products')}.`,
      ],
    },
    {
      id: 'item-manual',
      title: 'Menjual barang atau jasa yang belum terdaftar',
      route: '/pos',
      summary:
        'Ada yang dijual tetapi tidak ada di daftar barang, misalnya ongkos pasang atau barang titipan. Masukkan sebagai item manual.',
      steps: [
        'Ketuk gambar pensil di sebelah kotak pencarian (*Item manual*).',
        'Isi *Nama / Keterangan*, *Harga*, dan *Qty*.',
        'Ketuk *Tambah ke Keranjang*, lalu terima pembayaran seperti biasa.',
      ],
      details: ['Item manual tidak punya stok. Uangnya tetap tercatat di kas dan laporan.'],
      tips: ['Kalau sering dijual, lebih baik daftarkan sebagai produk supaya stok dan labanya terhitung.'],
    },
    {
      id: 'menyimpan-bill',
      title: 'Menyimpan bill yang belum dibayar',
      route: '/pos',
      summary:
        'Pesanan yang belum dibayar bisa disimpan dulu, misalnya untuk tamu yang masih makan, lalu dibuka lagi saat ia membayar.',
      steps: [
        'Masukkan barang ke keranjang. Pilih meja atau pelanggannya supaya bill mudah dikenali.',
        'Ketuk *Simpan Bill* di keranjang. Keranjang kosong lagi untuk pembeli berikutnya.',
        'Untuk melanjutkan, ketuk gambar daftar di sebelah kotak pencarian (*Bill tersimpan*), lalu ketuk bill-nya.',
        'Tambah barang kalau perlu, lalu ketuk *Bayar*.',
      ],
      details: [
        'Bill yang disimpan belum menambah kas, belum mengurangi stok, dan belum masuk laporan.',
        'Produk PPOB seperti pulsa tidak bisa disimpan sebagai bill.',
      ],
      caution: [
        'Membuka bill mengganti isi keranjang. Kalau keranjang masih berisi, simpan dulu sebagai bill.',
        'Bill yang dihapus tidak bisa dikembalikan.',
      ],
      tips: [
        'Tamu minta tagihan sebelum membayar? Ketuk tombol titik tiga di sebelah *Bayar*, lalu *Print Struk*.',
      ],
    },
    {
      id: 'diskon-dan-voucher-di-kasir',
      title: 'Memberi diskon, voucher, dan PPN',
      route: '/pos',
      summary: 'Potongan harga untuk satu penjualan diisi di keranjang, tepat di atas totalnya.',
      steps: [
        'Isi keranjang, lalu gulir ke bawah daftar barang.',
        'Di baris *Diskon*, pilih *Rp* atau *%*, lalu ketik angkanya.',
        'Kalau pembeli punya voucher, ketik kodenya di *Kode voucher*, lalu ketuk *Pakai*.',
        'Kalau perlu PPN, ketuk *Aktifkan* di baris *PPN*.',
        'Periksa *Total*, lalu ketuk *Bayar*.',
      ],
      details: [
        'Diskon yang dibuat toko terpasang sendiri kalau syaratnya terpenuhi. Ketuk *Hapus* di baris *Diskon Toko* untuk tidak memakainya kali ini.',
        'Voucher perlu internet. Kalau belanjanya belum cukup, alasannya tertulis di bawah kode voucher.',
      ],
      tips: [
        `Diskon toko dibuat di menu ${menu('discount')}, voucher di menu ${menu('loyalty')}.`,
        `Tarif PPN, dan boleh tidaknya kasir mengubahnya, diatur di menu ${menu('settings-pajak')}.`,
      ],
    },
    {
      id: 'pelanggan-di-kasir',
      title: 'Mencatat pembeli sebagai pelanggan',
      route: '/pos',
      summary:
        'Pilih nama pembeli di keranjang supaya belanjanya tercatat, harga khususnya berlaku, dan namanya tertulis di struk.',
      steps: [
        'Di keranjang, ketuk *Pelanggan*.',
        'Cari nama atau nomor HP-nya, lalu ketuk namanya.',
        'Belum terdaftar? Ketuk *Tambah Pelanggan Baru*, isi nama dan nomor HP, lalu ketuk *Simpan & Pilih*.',
      ],
      details: [
        'Pelanggan dengan level tertentu bisa punya harga sendiri. Harga di keranjang langsung menyesuaikan.',
      ],
      tips: ['Penjualan biasa tidak perlu nama. Salah pilih? Ketuk namanya, lalu pilih *Tamu*.'],
    },
    {
      id: 'bayar-nanti-hutang',
      title: 'Menjual dengan bayar nanti (hutang)',
      route: '/pos',
      summary:
        'Pelanggan boleh membawa barang dulu dan membayar belakangan. Hutangnya tercatat atas namanya, jadi tidak perlu buku catatan lagi.',
      steps: [
        'Isi keranjang, lalu ketuk tombol titik tiga di sebelah *Bayar*.',
        'Pilih *Bayar Nanti (Hutang)*, lalu pilih pelanggannya.',
        'Kalau ia membayar sebagian, isi *Uang Muka (DP)*.',
        'Periksa tanggal *Jatuh Tempo*. Awalnya terisi 30 hari dari sekarang.',
        'Ketuk *Catat sebagai Hutang*. Kalau ada uang muka, ketuk *Lanjut Bayar DP* dan terima uangnya.',
      ],
      details: [
        'Stok langsung berkurang. Kas hanya bertambah sebesar uang mukanya.',
        `Pembayaran hutangnya nanti dicatat di menu ${menu('hutang-piutang')}.`,
      ],
      tips: ['Hutang lama pelanggan terlihat di layar yang sama. Lihat dulu sebelum menambahnya.'],
    },
    {
      id: 'tipe-order-dan-meja',
      title: 'Makan di tempat, dibawa pulang, dan memilih meja',
      route: '/pos',
      summary:
        'Untuk warung makan: tandai pesanan itu dimakan di tempat, dibawa pulang, atau diantar, dan catat mejanya.',
      steps: [
        'Di keranjang, ketuk *Tipe Order*.',
        'Pilih *Dine In*, *Take Away*, atau *Delivery*.',
        'Untuk *Dine In*, ketuk *Pilih Meja*, lalu ketuk mejanya.',
        'Ketuk *Simpan Bill* kalau tamu membayar setelah makan.',
      ],
      details: [
        'Barang bisa punya harga yang berbeda untuk tiap tipe order. Harganya langsung menyesuaikan.',
      ],
      tips: [
        'Permintaan khusus seperti "tanpa es" ditulis di baris barangnya: ketuk gambar catatan di sebelah harga.',
        `Daftar meja dibuat di menu ${menu('tables')}.`,
      ],
    },
    {
      id: 'mengirim-belanjaan',
      title: 'Mengantar belanjaan ke pembeli',
      route: '/pos',
      summary:
        'Pembeli minta diantar? Ongkos kirimnya ikut dibayar di kasir, dan alamatnya tersimpan bersama penjualan.',
      steps: [
        'Isi keranjang dan pilih *Pelanggan*.',
        'Ketuk *Tipe Order*, lalu pilih *Delivery*.',
        'Ketuk *Pengiriman* di bawah daftar barang.',
        'Pilih alamatnya. Kalau belum ada, ketuk *+ Tambah alamat*, isi alamatnya, lalu cari lokasinya di peta atau pilih kecamatannya. Ketuk *Simpan alamat*.',
        'Pilih kurirnya, lalu ketuk *Gunakan*. Ongkirnya masuk ke total.',
        'Ketuk *Bayar* dan terima pembayarannya.',
      ],
      details: [
        'Titik peta dipakai untuk ongkir kurir toko, kecamatan untuk ekspedisi. Tanpa salah satunya, kurir tidak bisa dipilih.',
        `Tanpa internet, atau kalau *Cek Ongkir di POS* belum menyala di menu ${menu('outlets')}, yang muncul adalah kotak *Ongkir*. Ketik ongkosnya sendiri.`,
      ],
      tips: ['Pembeli yang tidak terdaftar: pakai *Isi manual* di layar pengiriman.'],
    },
    {
      id: 'pesanan-untuk-nanti',
      title: 'Menerima pesanan untuk hari lain',
      route: '/pos',
      summary:
        'Untuk barang yang dibuat dulu dan diambil belakangan, seperti kue ulang tahun atau nasi kotak.',
      steps: [
        'Isi keranjang dan pilih *Pelanggan*.',
        'Di bawah daftar barang, ketuk *Jadikan pesanan*.',
        'Isi *Tgl jadi*, yaitu hari barangnya siap.',
        'Ketuk *Bayar* kalau dibayar lunas. Kalau baru uang muka, ketuk tombol titik tiga, pilih *Bayar Nanti (Hutang)*, dan isi *Uang Muka (DP)*.',
        `Pada harinya, buka menu ${menu('pesanan')}, lalu ketuk *Serahkan*. Di HP, ketuk dulu pesanannya.`,
      ],
      details: [
        'Daftar pesanan menampilkan yang jadi hari ini. Untuk hari lain, ganti *Tanggal jadi* di atas daftar itu.',
        'Kalau ada pesanan dari hari sebelumnya yang belum diambil, ketuk *Lihat semua tanggal*.',
      ],
      caution: [
        'Pilih pelanggannya sebelum membayar. Tanpa nama, Anda tidak tahu pesanan itu milik siapa.',
        'Saat pesanan diserahkan, sisa tagihannya dicatat lunas. Terima dulu uangnya.',
      ],
    },
    {
      id: 'menjual-pulsa-dan-token',
      title: 'Menjual pulsa, paket data, dan token listrik',
      route: '/pos',
      summary:
        'Pulsa, token PLN, dan saldo e-wallet dijual dari layar kasir yang sama. Setelah dibayar, isinya dikirim otomatis ke nomor pembeli.',
      steps: [
        'Ketuk *PPOB* di deretan kategori, lalu pilih jenisnya, misalnya *Pulsa* atau *Token PLN*.',
        'Ketik nomor tujuannya. Bacakan ulang nomornya kepada pembeli.',
        'Ketuk produknya, lalu buka keranjang dan ketuk *Bayar*.',
        'Terima uangnya dan ketuk *Konfirmasi Pembayaran*.',
        'Tunggu sampai struk menunjukkan bahwa pengirimannya berhasil. Kode token PLN juga ada di sana.',
      ],
      details: [
        'Modalnya diambil dari saldo *Token* toko yang tertulis di atas daftar produk. Kalau kurang, pemilik toko mengisinya dengan *Beli Token*.',
      ],
      caution: ['Pulsa atau token yang sudah terkirim ke nomor yang salah tidak bisa ditarik kembali.'],
    },
    {
      id: 'menjual-tanpa-internet',
      title: 'Tetap berjualan saat internet mati',
      route: '/orders',
      summary:
        'Kasir tetap bisa dipakai tanpa internet. Penjualannya disimpan di perangkat dan dikirim sendiri begitu internet kembali.',
      steps: [
        'Berjualan seperti biasa. Di atas layar kasir tertulis *Offline* dan berapa penjualan yang menunggu.',
        'Terima pembayaran dengan *Tunai*, atau catat sebagai hutang.',
        'Setelah internet kembali, biarkan layar kasir terbuka sampai tulisan itu hilang.',
        `Untuk memastikan, buka menu ${menu('orders')}. Yang belum terkirim ada di kotak *Transaksi belum tersinkron*.`,
      ],
      details: ['*QRIS*, *Transfer*, voucher, dan pulsa perlu internet.'],
      caution: [
        'Jangan menghapus aplikasi atau data browser sebelum semua penjualan terkirim. Yang belum terkirim ikut hilang.',
      ],
    },
  ],
};
