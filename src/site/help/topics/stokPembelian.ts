import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const stokPembelian: HelpCategory = {
  id: 'stok-pembelian',
  title: 'Stok & Pembelian',
  icon: 'solar:delivery-bold-duotone',
  topics: [
    {
      id: 'melihat-dan-mengubah-stok',
      title: 'Melihat dan mengubah stok',
      route: '/stok',
      summary: 'Lihat sisa tiap barang, lalu betulkan kalau ada yang rusak, hilang, atau dipindah.',
      steps: [
        `Buka menu ${menu('stok')} dan cari barangnya.`,
        'Di HP, ketuk barangnya. Di komputer, tombolnya ada di ujung baris.',
        'Pilih *Tambah stok* atau *Kurangi stok*, lalu isi jumlahnya.',
        'Tulis sebabnya di *Keterangan*, misalnya "kemasan rusak", lalu ketuk *Tambah Stok* atau *Kurangi Stok*.',
      ],
      details: [
        'Tab *Bahan Baku* menunjukkan bahan untuk memasak.',
        'Punya lebih dari satu outlet? *Transfer ke outlet lain* memindahkan stok antar outlet.',
        'Ketuk *stok menipis* di samping tab untuk melihat barang yang perlu dipesan.',
      ],
      caution: [
        `Belanjaan dari supplier jangan ditambahkan di sini. Catat di menu ${menu('pembelian')}, supaya uang dan hutangnya ikut tercatat.`,
      ],
    },
    {
      id: 'riwayat-stok',
      title: 'Mencari tahu mengapa stok berubah',
      route: '/mutasi-stok',
      summary: 'Setiap barang masuk dan keluar tercatat di sini: kapan, berapa, karena apa, dan oleh siapa.',
      steps: [
        `Buka menu ${menu('mutasi-stok')}.`,
        'Pilih hari yang ingin dilihat di filter periode.',
        'Tiap baris menunjukkan stok sebelum dan sesudahnya. Di HP, ketuk barisnya untuk melihat siapa yang mengubahnya.',
      ],
      details: ['Riwayat ini hanya untuk dilihat. Tidak ada yang bisa mengubah atau menghapusnya.'],
      tips: ['Stok berkurang tanpa penjualan? Pilih tipe *Keluar* atau *Penyesuaian* di filter.'],
    },
    {
      id: 'stock-opname',
      title: 'Menghitung semua stok (stock opname)',
      route: '/stock-opname',
      summary:
        'Sesekali barang di rak perlu dihitung dan dicocokkan dengan catatan. Ini disebut stock opname.',
      steps: [
        `Buka menu ${menu('stock-opname')}, ketuk *Mulai Opname Baru* atau tombol +, lalu *Buat Sesi Opname*.`,
        'Hitung barang di rak, lalu ketik jumlahnya di sebelah nama barang.',
        'Ketuk *Simpan* kalau ingin beristirahat. Hitungan bisa dilanjutkan nanti.',
        'Buka tab *Selisih* dan hitung ulang barang yang tidak cocok.',
        'Ketuk *Selesaikan & Terapkan*, lalu *Ya, terapkan*.',
      ],
      details: ['Barang yang tidak dihitung stoknya tidak berubah, jadi boleh menghitung satu rak saja.'],
      caution: [
        'Setelah diterapkan, stok disamakan dengan hitungan Anda dan opname itu tidak bisa diubah lagi.',
      ],
      tips: [
        'Hitung saat toko tutup, supaya tidak ada barang yang terjual di tengah hitungan.',
        'Dengan *Scan cepat (+1 per scan)*, cukup pindai barang satu per satu.',
      ],
    },
    {
      id: 'mencatat-pembelian',
      title: 'Mencatat belanja barang',
      route: '/pembelian',
      summary:
        'Belanja stok dicatat di sini. Stok bertambah, uang kas berkurang, atau hutang ke supplier tercatat.',
      steps: [
        `Buka menu ${menu('pembelian')}, lalu ketuk *Buat PO* atau tombol +.`,
        'Barang sudah di tangan? Biarkan *Pembelian Langsung* terpilih. Baru memesan? Pilih *Purchase Order*.',
        'Sudah dibayar? Pilih *Akun Kas* yang dipakai. Belum? Matikan *Bayar sekarang*.',
        'Pilih *Supplier*. Untuk pembelian langsung boleh dikosongkan.',
        'Ketuk *Tambah Item*, pilih barangnya, lalu isi jumlah dan harga belinya.',
        'Ketuk *Simpan Pembelian*. Untuk pesanan, ketuk *Kirim PO*.',
      ],
      details: [
        'Untuk pesanan, stok baru bertambah setelah barang datang: buka pesanannya, ketuk *Terima Barang*.',
        `Yang belum dibayar menjadi hutang di menu ${menu('hutang-piutang')}.`,
        'Harga beli yang baru menjadi harga modal barang itu. *Diskon PO* dan *Ongkos Kirim* ikut dibagi ke dalamnya.',
      ],
      caution: [
        'Pembelian yang barangnya sudah diterima tidak bisa dihapus. Periksa jumlahnya sebelum menyimpan.',
      ],
    },
    {
      id: 'daftar-supplier',
      title: 'Menyimpan data supplier',
      route: '/supplier',
      summary:
        'Nama, nomor telepon, dan alamat tempat Anda kulakan, supaya mudah dihubungi dan dipilih saat belanja.',
      steps: [
        `Buka menu ${menu('supplier')}, lalu ketuk *Tambah Supplier* atau tombol +.`,
        'Isi *Nama Supplier*. Yang lain boleh menyusul.',
        'Ketuk *Simpan*.',
        'Untuk mengubahnya, ketuk supplier itu. Di HP, pilih lagi *Edit supplier*.',
      ],
      tips: ['Tulis hari kirim atau syarat pembayarannya di *Catatan*.'],
    },
    {
      id: 'retur-ke-supplier',
      title: 'Mengembalikan barang ke supplier',
      route: '/retur-pembelian',
      summary: 'Barang rusak atau salah kirim? Catat pengembaliannya supaya stok dan hutangnya ikut benar.',
      steps: [
        `Buka menu ${menu('retur-pembelian')}, lalu ketuk *Buat Retur* atau tombol +.`,
        'Ketik nomor pembelian atau nama supplier, minimal tiga huruf atau angka, lalu pilih pembeliannya.',
        'Centang barang yang dikembalikan dan isi jumlahnya.',
        'Isi *Alasan Retur*.',
        'Di *Penyelesaian*, pilih *Potong hutang*, *Uang kembali*, atau *Tukar barang*, lalu ketuk *Buat Retur*.',
      ],
      details: [
        'Stok berkurang sebanyak barang yang dikembalikan.',
        'Barang pengganti dicatat sebagai pembelian baru saat datang, dengan *Harga Beli* 0 supaya tidak dibayar dua kali.',
      ],
      caution: ['Retur yang sudah disimpan tidak bisa dibatalkan.'],
    },
  ],
};
