interface PreviewScreen {
  path: string;
  title: string;
}

interface PreviewScreenGroup {
  key: string;
  label: string;
  /** Of its button while it is the current one. */
  highlight: string;
  screens: PreviewScreen[];
}

const screens = (titles: Record<string, string>): PreviewScreen[] =>
  Object.entries(titles).map(([path, title]) => ({ path, title }));

export const PREVIEW_SCREEN_GROUPS: PreviewScreenGroup[] = [
  {
    key: 'admin',
    label: 'Admin',
    highlight: 'bg-success',
    screens: screens({
      '/login': 'Login',
      '/register': 'Register',
      '/dashboard': 'Dashboard',
      '/menu': 'Menu (mobile shell)',
      '/products': 'Produk',
      '/products/new': 'Form Produk',
      '/categories': 'Kategori',
      '/discounts': 'Diskon',
      '/discounts/new': 'Form Diskon',
      '/bundel': 'Bundle / Paket',
      '/variants': 'Varian',
      '/bahan-baku': 'Bahan Baku',
      '/resep': 'Resep',
      '/resep/new': 'Form Resep',
      '/pos': 'POS. Kasir',
      '/pos/payment': 'POS. Pembayaran',
      '/pos/receipt': 'POS. Struk',
      '/shifts/open': 'Buka Shift',
      '/shifts/close': 'Tutup Shift',
      '/shifts': 'Riwayat Shift',
      '/orders': 'Daftar Transaksi',
      '/retur': 'Retur Penjualan',
      '/pembelian': 'Pembelian',
      '/pembelian/new': 'Form PO',
      '/supplier': 'Supplier',
      '/retur-pembelian': 'Retur Pembelian',
      '/stok': 'Manajemen Stok',
      '/mutasi-stok': 'Mutasi Stok',
      '/stock-opname': 'Stock Opname',
      '/kas': 'Akun Kas',
      '/kas-masuk': 'Pemasukan',
      '/kas-keluar': 'Pengeluaran',
      '/hutang-piutang': 'Hutang Piutang',
      '/hutang-piutang-umum': 'Hutang Piutang Umum',
      '/hutang-panjang': 'Hutang Jangka Panjang',
      '/aset-tetap': 'Aset Tetap',
      '/modal': 'Modal',
      '/penutupan-buku': 'Penutupan Buku',
      '/reports': 'Laporan',
      '/reports-keuangan': 'Laporan Keuangan',
      '/customers': 'Pelanggan',
      '/customer-levels': 'Level Pelanggan',
      '/customer-chat': 'Chat Pelanggan',
      '/online-categories': 'Kategori Online',
      '/online-banner': 'Banner Online',
      '/online-settings': 'Pengaturan Online',
      '/product-reviews': 'Ulasan Produk',
      '/expeditions': 'Pengiriman',
      '/tables': 'Manajemen Meja',
      '/staff': 'Staf',
      '/roles': 'Peran',
      '/outlets': 'Outlet',
      '/settings': 'Pengaturan',
      '/employees': 'Karyawan',
      '/employees/new': 'Form Karyawan',
      '/employees/absensi': 'Absensi',
      '/employees/bon': 'BON / Hutang Karyawan',
      '/employees/komisi': 'Komisi',
      '/employees/payroll': 'Periode Gaji',
    }),
  },
  {
    key: 'superadmin',
    label: 'Super Admin',
    highlight: 'bg-accent',
    screens: screens({
      '/sa/dashboard': 'SA. Dashboard Platform',
      '/sa/semua-toko': 'SA. Semua Toko',
    }),
  },
  {
    key: 'mart',
    label: 'Mart',
    highlight: 'bg-warning',
    screens: screens({
      '/mart': 'Mart. Beranda',
      '/mart/products': 'Mart. Produk',
      '/mart/orders': 'Mart. Pesanan',
      '/mart/sellers': 'Mart. Sellers',
      '/mart/commission': 'Mart. Komisi',
      '/mart/promo': 'Mart. Promo',
      '/mart/payment': 'Mart. Pembayaran',
      '/mart/payout': 'Mart. Pencairan',
      '/mart/dispute': 'Mart. Dispute',
      '/mart/reports': 'Mart. Laporan',
      '/mart/settings': 'Mart. Pengaturan',
    }),
  },
];

/** The first group that holds exactly this path. */
export const groupOfScreen = (path: string): PreviewScreenGroup | undefined =>
  PREVIEW_SCREEN_GROUPS.find(({ screens }) => screens.some((screen) => screen.path === path));
