import type { TextDictionary } from '#core/lang.tsx';

export const DASHBOARD_TEXTS = {
  id: {
    selamatDatang: 'Selamat datang kembali,',
    angkaLama: 'Server belum menjawab. Angka di bawah dari {waktu}.',
    pendapatanHariIni: 'Pendapatan Hari Ini',
    transaksiHariIni: 'Transaksi Hari Ini',
    totalProduk: 'Total Produk Aktif',
    stokRendah: 'Stok Rendah',
    gagalRingkasan: 'Gagal memuat ringkasan',
    cobaLagi: 'Coba lagi',

    perluDikerjakan: 'Perlu Dikerjakan',
    semuaBeres: 'Tidak ada yang menunggu.',

    minStok: 'Min. stok: {n}',
    habis: 'Habis',
    stokAman: 'Semua stok aman',
    gagalStok: 'Gagal memuat stok',
    gagalPerluDikerjakan: 'Gagal memuat yang perlu dikerjakan',
    lihatSemuaProduk: 'Lihat semua produk',

    tren: 'Tren Pendapatan & Pengeluaran',
    empatBelasHari: '14 hari terakhir',
    pendapatan: 'Pendapatan',
    pengeluaran: 'Pengeluaran',
    belumAdaTren: 'Belum ada data transaksi',
    gagalTren: 'Gagal memuat tren',

    transaksiTerbaru: 'Transaksi Terbaru',
    lihatSemua: 'Lihat semua',
    item: '{n} item',
    satuItem: '1 item',
    belumAdaTransaksi: 'Belum ada transaksi hari ini',
    gagalTransaksi: 'Gagal memuat transaksi',
  },
  en: {
    selamatDatang: 'Welcome back,',
    angkaLama: 'The server has not answered. The figures below are from {waktu}.',
    pendapatanHariIni: "Today's Revenue",
    transaksiHariIni: "Today's Transactions",
    totalProduk: 'Total Active Products',
    stokRendah: 'Low Stock',
    gagalRingkasan: 'Failed to load summary',
    cobaLagi: 'Try again',

    perluDikerjakan: 'To Do',
    semuaBeres: 'Nothing is waiting.',

    minStok: 'Min. stock: {n}',
    habis: 'Out of stock',
    stokAman: 'All stock is safe',
    gagalStok: 'Failed to load stock',
    gagalPerluDikerjakan: 'Failed to load what needs doing',
    lihatSemuaProduk: 'View all products',

    tren: 'Revenue & Expenses Trend',
    empatBelasHari: 'Last 14 days',
    pendapatan: 'Revenue',
    pengeluaran: 'Expenses',
    belumAdaTren: 'No transaction data yet',
    gagalTren: 'Failed to load trend',

    transaksiTerbaru: 'Recent Transactions',
    lihatSemua: 'View all',
    item: '{n} items',
    satuItem: '1 item',
    belumAdaTransaksi: 'No transactions today',
    gagalTransaksi: 'Failed to load transactions',
  },
} satisfies TextDictionary;
