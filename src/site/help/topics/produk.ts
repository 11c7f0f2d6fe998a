import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const produk: HelpCategory = {
  id: 'produk',
  title: 'Produk & Katalog',
  icon: 'solar:box-bold-duotone',
  topics: [
    {
      id: 'mengelola-produk',
      title: 'Melihat dan mengubah produk',
      route: '/products',
      summary: 'Semua barang yang dijual toko ada di sini, dengan harga dan stoknya.',
      steps: [
        `Buka menu ${menu('products')}.`,
        'Ketik nama atau SKU di kotak pencarian.',
        'Di HP, ketuk produknya lalu pilih *Edit produk*. Ubah yang perlu, lalu ketuk *Simpan Perubahan*.',
        'Di komputer, nama, harga, dan stok bisa langsung diketik di tabelnya, seperti di Excel.',
      ],
      details: [
        'Harga baru berlaku untuk penjualan berikutnya. Penjualan yang sudah lewat tidak berubah.',
        'Kalau tiap varian punya harga sendiri, harganya diubah di halaman produk itu.',
      ],
      caution: ['Produk yang dihapus tidak bisa dikembalikan. Kalau hanya berhenti dijual, matikan *Aktif*.'],
    },
    {
      id: 'impor-produk-excel',
      title: 'Memasukkan banyak produk dari Excel',
      route: '/products',
      summary:
        'Punya ratusan barang? Isi daftarnya di Excel, lalu masukkan sekaligus. Cara yang sama dipakai untuk mengubah banyak harga.',
      steps: [
        'Di komputer, ketuk tombol titik tiga di sebelah *Pilih*. Di HP, ketuk tombol filter di sebelah pencarian, lalu gulir ke bawah.',
        'Untuk produk baru, ketuk *Unduh template*. Untuk mengubah yang sudah ada, ketuk *Unduh berkas Excel*, lalu *Unduh*.',
        'Isi berkasnya di Excel. Satu baris untuk satu produk. Simpan.',
        'Ketuk *Impor data* dan pilih berkas itu.',
        'Periksa jumlah barisnya, lalu ketuk *Impor Sekarang*.',
      ],
      details: [
        'Baris yang punya ID mengubah produk lama. Baris tanpa ID membuat produk baru.',
        'Kategori yang belum ada dibuat sendiri.',
        'Baris yang ditolak disebutkan satu per satu, dengan alasannya.',
      ],
      caution: [
        'Impor mengganti harga dan stok yang lama. Unduh dulu berkas Excel-nya sebagai cadangan.',
        'Hanya mengubah harga? Kosongkan kolom *stok*, supaya barang yang terjual sejak berkas diunduh tetap terhitung.',
      ],
    },
    {
      id: 'menambah-produk',
      title: 'Menambah produk baru',
      route: '/products/new',
      summary: 'Daftarkan barang sekali saja. Setelah itu kasir tinggal mengetuknya.',
      steps: [
        `Buka menu ${menu('products')}, lalu ketuk *Tambah Produk* atau tombol +.`,
        'Isi *Nama Produk* dan *Harga Jual*.',
        'Isi *Harga Modal*, yaitu harga belinya, supaya laba terhitung.',
        'Isi *Stok Awal* dengan jumlah yang ada sekarang.',
        'Kalau ada barcode di kemasannya, ketuk *Scan* di sebelah *Barcode* dan arahkan kamera.',
        'Pilih *Kategori*, lalu ketuk *Simpan Produk*.',
      ],
      details: [
        'Barang dengan *Boleh Minus* tetap bisa dijual saat stoknya 0. Sudah menyala sendiri kalau *Stok Awal* tidak diisi.',
        'Isi *Stok Minimum* supaya aplikasi mengingatkan saat barang hampir habis.',
        'Muncul peringatan bahwa barcode-nya juga dipakai produk lain? Ganti salah satunya, karena kasir hanya menemukan satu saat memindai.',
      ],
      tips: [
        'Harga lebih murah untuk pembelian banyak diatur di *Harga Grosir*.',
        'Ukuran, rasa, atau warna diatur di *Varian Produk*.',
        'Banyak barang sekaligus? Di komputer, ketuk *Isi Massal*, lalu ketik atau tempel daftarnya dari Excel.',
        'Sisanya boleh dikosongkan dan diisi kapan saja.',
      ],
    },
    {
      id: 'kategori-produk',
      title: 'Mengelompokkan produk dengan kategori',
      route: '/categories',
      summary:
        'Kategori seperti Minuman atau Sembako membuat barang cepat ditemukan di kasir dan di laporan.',
      steps: [
        `Buka menu ${menu('categories')}, lalu ketuk *Tambah Kategori* atau tombol +.`,
        'Isi *Nama Kategori*.',
        'Untuk membuat kelompok di dalam kelompok, pilih *Kategori Induk*. Misalnya Kopi di dalam Minuman.',
        'Ketuk *Simpan*.',
        'Pilih kategori itu di data tiap produk.',
      ],
      tips: ['Cukup lima sampai sepuluh kategori utama. Terlalu banyak malah menyulitkan kasir.'],
    },
    {
      id: 'paket-bundle',
      title: 'Menjual beberapa barang sebagai paket',
      route: '/bundel',
      summary:
        'Gabungkan beberapa barang menjadi satu paket dengan harga khusus, misalnya mi, telur, dan kopi untuk sarapan.',
      steps: [
        `Buka menu ${menu('bundel')}, lalu ketuk *Tambah Bundle* atau tombol +.`,
        'Isi *Nama Bundle*.',
        'Ketuk *Pilih Produk*, ketuk *Tambah* di barang yang ikut, lalu *Selesai*.',
        'Atur jumlah tiap barang, lalu isi *Harga Bundle*.',
        'Ketuk *Simpan Bundle*. Paketnya muncul di layar kasir.',
      ],
      details: [
        'Saat paket terjual, stok tiap barang di dalamnya berkurang.',
        'Banyaknya paket yang bisa dijual mengikuti barang yang stoknya paling sedikit.',
      ],
    },
    {
      id: 'diskon-otomatis',
      title: 'Membuat diskon yang berjalan sendiri',
      route: '/discounts',
      summary:
        'Diskon di sini terpasang sendiri di kasir kalau syaratnya terpenuhi. Kasir tidak perlu mengingatnya.',
      steps: [
        `Buka menu ${menu('discount')}, lalu ketuk *Tambah Diskon* atau tombol +.`,
        'Isi *Nama Diskon*. Nama ini tertulis di struk.',
        'Pilih *Persentase* atau *Nominal*, lalu isi *Besar Diskon*.',
        'Pilih barangnya di *Berlaku Untuk*.',
        'Kalau ada batas waktu, nyalakan tombol di *Periode Berlaku* dan pilih tanggalnya.',
        'Ketuk *Simpan Diskon*.',
      ],
      details: [
        'Kalau beberapa diskon cocok sekaligus, kasir memakai satu yang paling menguntungkan pembeli.',
        'Isi *Minimal Pembelian* kalau diskon hanya untuk belanja di atas jumlah tertentu.',
      ],
      tips: [
        'Untuk diskon persen, nyalakan *Batasi maksimum diskon* supaya belanja besar tidak merugikan toko.',
      ],
    },
    {
      id: 'harga-dinamis',
      title: 'Mengubah harga toko online menurut waktu atau stok',
      route: '/harga-dinamis',
      summary:
        'Harga di toko online bisa naik atau turun sendiri, misalnya lebih murah di malam hari atau saat stok menumpuk.',
      steps: [
        `Nyalakan dulu *Harga Dinamis* di menu ${menu('settings-toko')}.`,
        `Buka menu ${menu('price-rules')}, lalu ketuk *Tambah Aturan* atau tombol +.`,
        'Isi *Nama Aturan*, lalu pilih naik atau turun di *Arah* dan isi *Besarnya*.',
        'Di *Kondisi (Opsional)*, pilih kapan aturan berlaku.',
        'Lihat hasilnya di *Simulasi Harga*, lalu ketuk *Simpan Aturan*.',
      ],
      details: ['Aturan ini hanya untuk toko online. Harga di kasir tetap.'],
      tips: ['Biarkan *Tidak di bawah HPP* terpilih supaya barang tidak dijual rugi.'],
    },
    {
      id: 'varian-produk',
      title: 'Menyiapkan varian: ukuran, rasa, warna',
      route: '/variants',
      summary:
        'Satu barang dengan beberapa pilihan cukup didaftarkan sekali. Jenis pilihannya dibuat di sini.',
      steps: [
        `Buka menu ${menu('variants')}, lalu ketuk *Tambah Varian* atau tombol +.`,
        'Isi *Nama Varian*, misalnya Ukuran.',
        'Ketik tiap pilihan di *Opsi Varian*, misalnya Kecil, lalu tekan Enter.',
        'Ketuk *Simpan*.',
        'Buka data produknya, nyalakan *Varian Produk*, ketuk *+ Tambah Tipe Varian*, dan pilih varian itu.',
        'Ketuk pilihan yang dijual, isi harga dan stok tiap pilihan, lalu simpan produknya.',
      ],
      details: ['Pilihan yang harganya dikosongkan memakai harga jual produknya.'],
    },
    {
      id: 'bahan-baku',
      title: 'Mencatat bahan baku',
      route: '/bahan-baku',
      summary:
        'Bahan baku adalah barang yang dipakai untuk membuat jualan, seperti beras, gula, dan kopi bubuk. Pembeli tidak melihatnya.',
      steps: [
        `Buka menu ${menu('bahan-baku')}, lalu ketuk *Tambah Bahan* atau tombol +.`,
        'Isi *Nama Bahan* dan pilih *Satuan*, misalnya kg.',
        'Isi *Stok Saat Ini* dan *Harga Beli per Satuan*.',
        'Isi *Stok Minimum* supaya bahan yang menipis diberi tanda.',
        'Ketuk *Simpan*.',
      ],
      details: [
        `Bahan berkurang sendiri kalau produknya punya resep. Resep dibuat di menu ${menu('resep')}.`,
      ],
      tips: [`Belanja bahan dicatat di menu ${menu('pembelian')}, sama seperti belanja barang.`],
    },
    {
      id: 'resep-produk',
      title: 'Membuat resep supaya bahan berkurang sendiri',
      route: '/resep',
      summary:
        'Resep memberi tahu aplikasi bahan apa yang habis setiap kali satu porsi terjual. Anda tahu kapan harus belanja lagi.',
      steps: [
        `Catat dulu bahannya di menu ${menu('bahan-baku')}.`,
        `Buka menu ${menu('resep')}, lalu ketuk *Tambah Resep* atau tombol +.`,
        'Ketuk *Pilih Produk* dan pilih jualan yang dibuat.',
        'Isi *Jumlah* di *Hasil Resep*: berapa porsi yang jadi sekali membuatnya.',
        'Ketuk *Tambah Bahan*, pilih bahannya, lalu isi banyaknya.',
        'Ketuk *Simpan Resep*.',
      ],
    },
  ],
};
