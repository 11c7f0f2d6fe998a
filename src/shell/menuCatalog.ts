import type { icons } from '#shell/navIcons.ts';

export interface MenuItem {
  /** Names the entry everywhere: as a right of a role, and in a store's own arrangement of the menu. */
  key: string;
  label: string;
  /** Without it the Indonesian label shows in both languages. */
  en?: string;
  /** A group has none. */
  href?: string;
  icon?: keyof typeof icons;
  children?: MenuItem[];
  /** Its screen doesn't exist yet. */
  soon?: true;
  /** Shows while the online shop is linked to the shipping aggregator. */
  needsDropvex?: true;
  /** Shows while the platform's own brand has an equipment shop. */
  needsOfficialShop?: true;
}

/** A text is the title of the entries up to the next text. */
export type NavEntry = string | MenuItem;

/** The menu of a store: every entry that any store can have. */
export const STORE_NAV: NavEntry[] = [
  'UTAMA',
  { key: 'dashboard', label: 'Dashboard', en: 'Dashboard', href: '/dashboard', icon: 'dashboard' },
  {
    key: 'shift-group',
    label: 'Shift',
    en: 'Shift',
    icon: 'shift',
    children: [
      { key: 'shifts-open', label: 'Buka Shift', en: 'Open Shift', href: '/shifts/open' },
      { key: 'shifts-close', label: 'Tutup Shift', en: 'Close Shift', href: '/shifts/close' },
      { key: 'shifts', label: 'Riwayat Shift', en: 'Shift History', href: '/shifts' },
    ],
  },
  {
    key: 'transaksi-group',
    label: 'Transaksi',
    en: 'Transactions',
    icon: 'orders',
    children: [
      { key: 'orders', label: 'Daftar Transaksi', en: 'Transactions', href: '/orders' },
      { key: 'pesanan', label: 'Pesanan (PO)', en: 'Pre-orders', href: '/pesanan' },
      { key: 'retur', label: 'Retur Penjualan', en: 'Sales Return', href: '/retur' },
    ],
  },
  {
    key: 'pembelian-group',
    label: 'Pembelian',
    en: 'Purchasing',
    icon: 'purchase',
    children: [
      { key: 'pembelian', label: 'Pembelian', en: 'Purchases', href: '/pembelian' },
      { key: 'supplier', label: 'Supplier', en: 'Suppliers', href: '/supplier' },
      { key: 'retur-pembelian', label: 'Retur Pembelian', en: 'Purchase Return', href: '/retur-pembelian' },
    ],
  },
  {
    key: 'kas-group',
    label: 'Kas',
    en: 'Cash',
    icon: 'kasGroup',
    children: [
      { key: 'kas', label: 'Akun Kas', en: 'Cash Accounts', href: '/kas' },
      { key: 'arus-kas', label: 'Arus Kas', en: 'Cash Flow', href: '/arus-kas' },
      { key: 'kas-masuk', label: 'Pemasukan', en: 'Cash In', href: '/kas-masuk' },
      { key: 'kas-keluar', label: 'Pengeluaran', en: 'Cash Out', href: '/kas-keluar' },
    ],
  },
  {
    key: 'hp-group',
    label: 'Hutang & Piutang',
    en: 'Receivables & Payables',
    icon: 'debt',
    children: [
      { key: 'hutang-piutang', label: 'Dari Transaksi', en: 'From Transactions', href: '/hutang-piutang' },
      {
        key: 'hutang-piutang-umum',
        label: 'Umum / Manual',
        en: 'General / Manual',
        href: '/hutang-piutang-umum',
      },
    ],
  },
  {
    key: 'pelanggan-group',
    label: 'Pelanggan',
    en: 'Customers',
    icon: 'customers',
    children: [
      { key: 'customers', label: 'Daftar Pelanggan', en: 'Customer List', href: '/customers' },
      { key: 'customer-levels', label: 'Level Pelanggan', en: 'Customer Levels', href: '/customer-levels' },
    ],
  },
  { key: 'loyalty', label: 'Voucher & Poin', en: 'Vouchers & Points', href: '/vouchers', icon: 'star' },
  { key: 'tables', label: 'Manajemen Meja', en: 'Table Management', href: '/tables', icon: 'tables' },
  'INTEGRASI',
  {
    key: 'integrasi-shipping',
    label: 'Pengiriman',
    en: 'Shipping',
    href: '/integrasi/pengiriman',
    icon: 'truck',
  },
  {
    key: 'pengiriman-kurir',
    label: 'Pengiriman Kurir',
    en: 'Courier Dispatch',
    href: '/pengiriman-kurir',
    icon: 'courier',
  },
  {
    key: 'integrasi-aichat',
    label: 'AI Chat Assistant',
    en: 'AI Chat Assistant',
    href: '/integrasi/ai-chat',
    icon: 'aichat',
  },
  'KATALOG',
  { key: 'products', label: 'Produk', en: 'Products', href: '/products', icon: 'products' },
  { key: 'categories', label: 'Kategori', en: 'Categories', href: '/categories', icon: 'categories' },
  { key: 'bundel', label: 'Bundle / Paket', en: 'Bundle / Package', href: '/bundel', icon: 'bundle' },
  { key: 'discount', label: 'Diskon', en: 'Discount', href: '/discounts', icon: 'discount' },
  {
    key: 'price-rules',
    label: 'Harga Dinamis',
    en: 'Dynamic Pricing',
    href: '/harga-dinamis',
    icon: 'pricing',
  },
  { key: 'variants', label: 'Varian', en: 'Variants', href: '/variants', icon: 'variants' },
  { key: 'bahan-baku', label: 'Bahan Baku', en: 'Raw Materials', href: '/bahan-baku', icon: 'rawMaterials' },
  { key: 'resep', label: 'Resep', en: 'Recipes', href: '/resep', icon: 'recipe' },
  {
    key: 'stok-group',
    label: 'Stok',
    en: 'Stock',
    icon: 'stock',
    children: [
      { key: 'stok', label: 'List Stok', en: 'Stock List', href: '/stok' },
      { key: 'mutasi-stok', label: 'Mutasi Stok', en: 'Stock Mutation', href: '/mutasi-stok' },
      { key: 'stock-opname', label: 'Stock Opname', en: 'Stock Opname', href: '/stock-opname' },
    ],
  },
  'SPPG (MBG)',
  { key: 'sppg', label: 'Dashboard MBG', href: '/sppg', icon: 'dashboard' },
  { key: 'sppg-titik', label: 'Penerima', href: '/sppg/titik', icon: 'customers' },
  { key: 'sppg-bahan', label: 'Bahan', href: '/sppg/bahan', icon: 'rawMaterials' },
  { key: 'sppg-pembelian', label: 'Pembelian', href: '/sppg/pembelian', icon: 'purchase' },
  { key: 'sppg-menu', label: 'Menu', href: '/sppg/menu', icon: 'recipe' },
  { key: 'sppg-jadwal', label: 'Jadwal Menu', href: '/sppg/jadwal', icon: 'categories' },
  { key: 'sppg-produksi', label: 'Produksi', href: '/sppg/produksi', icon: 'stock' },
  { key: 'sppg-distribusi', label: 'Distribusi', href: '/sppg/distribusi', icon: 'truck' },
  { key: 'sppg-qc', label: 'QC Harian', href: '/sppg/qc', icon: 'retur' },
  { key: 'sppg-laporan', label: 'RAB Belanja', href: '/sppg/laporan', icon: 'reports' },
  { key: 'sppg-pengaturan', label: 'Pengaturan', href: '/sppg/pengaturan', icon: 'settings' },
  'PENGGAJIAN',
  { key: 'payroll-employees', label: 'Pegawai', href: '/employees', icon: 'staff' },
  { key: 'payroll-attendance', label: 'Absensi', href: '/employees/absensi', icon: 'attendance' },
  {
    key: 'payroll-door-to-door',
    label: 'Lokasi Kunjungan',
    en: 'Visit Locations',
    href: '/employees/payroll/door-to-door',
    icon: 'inbox',
  },
  'GADAI',
  { key: 'pawn-tickets', label: 'Surat Gadai', href: '/gadai', icon: 'pawn' },
  'AGEN BRILINK',
  { key: 'brilink-transactions', label: 'Transaksi Brilink', href: '/brilink', icon: 'brilink' },
  'SERVICE HP',
  { key: 'service-hp-tickets', label: 'Catat Service', href: '/service-hp', icon: 'serviceHp' },
  'PPOB',
  { key: 'ppob-jual', label: 'Jual PPOB', href: '/ppob', icon: 'topup' },
  'AKUNTANSI',
  { key: 'reports', label: 'Laporan', en: 'Reports', href: '/reports', icon: 'reports' },
  {
    key: 'reports-keuangan',
    label: 'Laporan Keuangan',
    en: 'Financial Reports',
    href: '/reports-keuangan',
    icon: 'reportFinance',
  },
  { key: 'aset-tetap', label: 'Aset Tetap', en: 'Fixed Assets', href: '/aset-tetap', icon: 'asset' },
  {
    key: 'hutang-panjang',
    label: 'Hutang Jk. Panjang',
    en: 'Long-term Debt',
    href: '/hutang-panjang',
    icon: 'debt',
  },
  { key: 'modal', label: 'Modal & Ekuitas', en: 'Capital & Equity', href: '/modal', icon: 'equity' },
  {
    key: 'penutupan-buku',
    label: 'Penutupan Buku',
    en: 'Book Closing',
    href: '/penutupan-buku',
    icon: 'bookClose',
  },
  'TOKO ONLINE',
  {
    key: 'online-categories',
    label: 'Kategori Online',
    en: 'Online Categories',
    href: '/online-categories',
    icon: 'onlineCat',
  },
  { key: 'online-banner', label: 'Banner', en: 'Banner', href: '/online-banner', icon: 'banner' },
  {
    key: 'online-orders',
    label: 'Transaksi Online',
    en: 'Online Orders',
    href: '/online-orders',
    icon: 'orders',
  },
  {
    key: 'online-topups',
    label: 'Top Up Saldo',
    en: 'Balance Top Up',
    href: '/online-topups',
    icon: 'topup',
  },
  {
    key: 'online-broadcast',
    label: 'Broadcast',
    en: 'Broadcast',
    href: '/online-broadcast',
    icon: 'broadcast',
  },
  {
    key: 'customer-chat',
    label: 'Chat Pelanggan',
    en: 'Customer Chat',
    href: '/customer-chat',
    icon: 'chat',
  },
  {
    key: 'product-reviews',
    label: 'Ulasan Produk',
    en: 'Product Reviews',
    href: '/product-reviews',
    icon: 'review',
  },
  { key: 'expeditions', label: 'Pengiriman', en: 'Shipping', href: '/expeditions', icon: 'truck' },
  { key: 'cek-ongkir', label: 'Cek Ongkir', href: '/cek-ongkir', icon: 'cekOngkir', needsDropvex: true },
  {
    key: 'payment-methods',
    label: 'Metode Pembayaran',
    en: 'Payment Methods',
    href: '/payment-methods',
    icon: 'martPaymentMeth',
  },
  { key: 'kalpay', label: 'KalPay', en: 'KalPay', href: '/kalpay', icon: 'kalpay' },
  {
    key: 'online-settings',
    label: 'Pengaturan Online',
    en: 'Online Settings',
    href: '/online-settings',
    icon: 'online',
  },
  'MARKETPLACE',
  {
    key: 'mart-dashboard',
    label: 'Dashboard Marketplace',
    en: 'Marketplace Dashboard',
    icon: 'dashboard',
    soon: true,
  },
  {
    key: 'mart-sellers',
    label: 'Kelola Seller',
    en: 'Manage Sellers',
    href: '/mart/sellers',
    icon: 'martSeller',
  },
  {
    key: 'mart-products',
    label: 'Moderasi Produk',
    en: 'Product Moderation',
    href: '/mart/products',
    icon: 'products',
  },
  { key: 'mart-banner', label: 'Banner', en: 'Banner', href: '/mart/banner', icon: 'banner' },
  { key: 'mart-voucher', label: 'Voucher', en: 'Vouchers', href: '/mart/voucher', icon: 'martPromo' },
  {
    key: 'mart-transaksi-group',
    label: 'Transaksi',
    en: 'Transactions',
    icon: 'orders',
    children: [
      { key: 'mart-orders', label: 'Pesanan', en: 'Orders', href: '/mart/orders' },
      {
        key: 'mart-payment',
        label: 'Konfirmasi Pembayaran',
        en: 'Payment Confirmation',
        href: '/mart/payment',
      },
      { key: 'mart-payout', label: 'Pencairan Dana', en: 'Payout', href: '/mart/payout' },
      { key: 'mart-dispute', label: 'Dispute & Komplain', en: 'Dispute & Complaints', href: '/mart/dispute' },
      { key: 'mart-commission', label: 'Komisi', en: 'Commission', href: '/mart/commission' },
      { key: 'mart-reports', label: 'Laporan', en: 'Reports', href: '/mart/reports' },
    ],
  },
  {
    key: 'mart-categories',
    label: 'Kategori',
    en: 'Categories',
    href: '/mart/categories',
    icon: 'categories',
  },
  {
    key: 'mart-payments',
    label: 'Metode Pembayaran',
    en: 'Payment Methods',
    href: '/mart/payment-methods',
    icon: 'martPaymentMeth',
  },
  {
    key: 'mart-settings',
    label: 'Pengaturan Marketplace',
    en: 'Marketplace Settings',
    href: '/mart/settings',
    icon: 'settings',
  },
  'TOKO',
  {
    key: 'mitra',
    label: 'Jadi Mitra White-Label',
    en: 'Become a White-Label Partner',
    href: '/mitra',
    icon: 'partner',
  },
  { key: 'staff', label: 'Staff', en: 'Staff', href: '/staff', icon: 'staff' },
  { key: 'roles', label: 'Role & Akses', en: 'Roles & Access', href: '/roles', icon: 'roles' },
  { key: 'outlets', label: 'Outlet', en: 'Outlets', href: '/outlets', icon: 'outlets' },
  {
    key: 'download-app',
    label: 'Unduh Aplikasi',
    en: 'Download App',
    href: '/download-app',
    icon: 'downloadApp',
  },
  {
    key: 'perlengkapan-kasir',
    label: 'Perlengkapan Kasir',
    href: '/perlengkapan-kasir',
    icon: 'perlengkapanKasir',
    needsOfficialShop: true,
  },
  {
    key: 'report-issue',
    label: 'Lapor Masalah',
    en: 'Report Issue',
    href: '/report-issue',
    icon: 'reportIssue',
  },
  {
    key: 'settings-group',
    label: 'Pengaturan',
    en: 'Settings',
    icon: 'settings',
    children: [
      { key: 'settings-akun', label: 'Akun', href: '/settings?tab=akun' },
      { key: 'settings-toko', label: 'Info Toko', en: 'Store Info', href: '/settings?tab=toko' },
      { key: 'settings-pajak', label: 'Pajak & Biaya', en: 'Tax & Fees', href: '/settings?tab=pajak' },
      { key: 'settings-struk', label: 'Struk', en: 'Receipt', href: '/settings?tab=struk' },
      { key: 'settings-printer', label: 'Printer', en: 'Printer', href: '/settings?tab=printer' },
      { key: 'settings-keamanan', label: 'Keamanan', en: 'Security', href: '/settings?tab=keamanan' },
      { key: 'settings-aplikasi', label: 'Aplikasi', en: 'Application', href: '/settings?tab=aplikasi' },
    ],
  },
  { key: 'susun-menu', label: 'Susun Menu', en: 'Arrange Menu', href: '/susun-menu', icon: 'susunMenu' },
];

export const SA_NAV: MenuItem[] = [
  {
    key: 'sa-dashboard',
    label: 'Dashboard SA',
    en: 'SA Dashboard',
    href: '/sa/dashboard',
    icon: 'dashboard',
  },
  { key: 'sa-semua-toko', label: 'Semua Toko', en: 'All Stores', href: '/sa/semua-toko', icon: 'asset' },
  {
    key: 'sa-app-settings',
    label: 'Pengaturan Aplikasi',
    en: 'App Settings',
    href: '/sa/pengaturan-aplikasi',
    icon: 'saAppSettings',
  },
];

export const PLATFORM_OWNER_NAV: MenuItem[] = [
  {
    key: 'sa-marketplace',
    label: 'Kelola Marketplace',
    en: 'Manage Marketplace',
    href: '/sa/marketplace',
    icon: 'mart',
  },
  {
    key: 'sa-verifikasi',
    label: 'Verifikasi Toko',
    en: 'Store Verification',
    href: '/sa/verifikasi',
    icon: 'saVerifikasi',
  },
  { key: 'sa-log', label: 'Log Aktivitas', en: 'Activity Log', href: '/sa/log-aktivitas', icon: 'saLog' },
  {
    key: 'sa-pengumuman',
    label: 'Pengumuman',
    en: 'Announcements',
    href: '/sa/pengumuman',
    icon: 'saPengumuman',
  },
  { key: 'sa-admin', label: 'Manajemen Admin', en: 'Admin Management', href: '/sa/admin', icon: 'saAdmin' },
  { key: 'sa-twa', label: 'Olshop App', href: '/sa/twa', icon: 'saApp' },
  { key: 'sa-admin-app', label: 'POS App', href: '/sa/admin-app', icon: 'saAdminApp' },
  {
    key: 'sa-platform',
    label: 'Pengaturan Platform',
    en: 'Platform Settings',
    href: '/sa/pengaturan-platform',
    icon: 'saPlatform',
  },
  { key: 'sa-crash', label: 'Laporan Error App', href: '/sa/client-errors', icon: 'saCrash' },
];

/** The payment-operations console. */
export const KALPAY_OPS_NAV: MenuItem[] = [
  { key: 'sa-kalpay-ringkasan', label: 'Ringkasan', en: 'Overview', href: '/sa/kalpay', icon: 'dashboard' },
  {
    key: 'sa-kalpay-merchant',
    label: 'Merchant',
    en: 'Merchant',
    href: '/sa/kalpay/merchant',
    icon: 'outlets',
  },
  {
    key: 'sa-kalpay-pencairan',
    label: 'Pencairan',
    en: 'Payout',
    href: '/sa/kalpay/pencairan',
    icon: 'martPayout',
  },
  {
    key: 'sa-kalpay-rekonsiliasi',
    label: 'Rekonsiliasi',
    en: 'Reconciliation',
    href: '/sa/kalpay/rekonsiliasi',
    icon: 'debt',
  },
  {
    key: 'sa-kalpay-pengaturan',
    label: 'Pengaturan',
    en: 'Settings',
    href: '/sa/kalpay/pengaturan',
    icon: 'settings',
  },
];

/** The digital-product operations of the platform's owner. */
export const PLATFORM_PPOB_NAV: MenuItem[] = [
  { key: 'sa-ppob-produk', label: 'Produk Default', href: '/sa/ppob-produk', icon: 'topup' },
  { key: 'sa-ppob', label: 'Katalog PPOB', href: '/sa/ppob-katalog', icon: 'topup' },
  { key: 'sa-ppob-digiflazz', label: 'Arsip Digiflazz', href: '/sa/ppob-digiflazz', icon: 'ppobMirror' },
  { key: 'sa-ppob-master', label: 'Master Group PPOB', href: '/sa/ppob-master', icon: 'categories' },
  { key: 'sa-ppob-jalur', label: 'Master Jalur PPOB', href: '/sa/ppob-jalur', icon: 'ppobChannel' },
  { key: 'sa-ppob-tertahan', label: 'Transaksi Tertahan', href: '/sa/ppob-tertahan', icon: 'retur' },
  { key: 'sa-ppob-harga-log', label: 'Riwayat Harga', href: '/sa/ppob-harga-log', icon: 'reports' },
  { key: 'sa-ppob-saldo', label: 'Saldo MaxTop', href: '/sa/ppob-saldo', icon: 'saldoSupplier' },
  { key: 'sa-topup-manual', label: 'Verifikasi Top Up', href: '/sa/topup-manual', icon: 'topup' },
  { key: 'sa-bank-accounts', label: 'Rekening Platform', href: '/sa/bank-accounts', icon: 'bankAccount' },
];

/** Takes the place of the online shop's entries until the store has one. */
export const ONLINE_ONBOARDING: MenuItem = {
  key: 'online-onboarding',
  label: 'Toko Online',
  en: 'Online Store',
  href: '/online-onboarding',
  icon: 'online',
};

export const WHITE_LABEL_ADMIN: MenuItem = {
  key: 'sa-white-label',
  label: 'Kelola White-Label',
  href: '/sa/white-label',
  icon: 'asset',
};

const SECTION_TITLES_EN = {
  UTAMA: 'MAIN',
  INTEGRASI: 'INTEGRATIONS',
  KATALOG: 'CATALOG',
  AKUNTANSI: 'ACCOUNTING',
  'TOKO ONLINE': 'ONLINE STORE',
  TOKO: 'STORE',
};

export const linkPath = (href: string): string => href.split('?')[0]!;

const topEntries = [
  ...STORE_NAV.filter((entry) => typeof entry === 'object'),
  ...SA_NAV,
  ...PLATFORM_OWNER_NAV,
  ...KALPAY_OPS_NAV,
  ...PLATFORM_PPOB_NAV,
  ONLINE_ONBOARDING,
  WHITE_LABEL_ADMIN,
];

/** Every entry and child that leads somewhere, the operators' included. */
export const ALL_LINKS = topEntries
  .flatMap((item) => item.children ?? [item])
  .filter((item): item is MenuItem & { href: string } => item.href !== undefined);

/** By the key of an entry, or by a section's title. */
export const NAV_LABELS_EN: Record<string, string | undefined> = {
  ...SECTION_TITLES_EN,
  ...Object.fromEntries(
    topEntries.flatMap((item) => [item, ...(item.children ?? [])]).map((item) => [item.key, item.en]),
  ),
};
