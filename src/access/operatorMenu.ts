import type { MenuItem } from '#access/storeMenu.ts';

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

export const WHITE_LABEL_ADMIN: MenuItem = {
  key: 'sa-white-label',
  label: 'Kelola White-Label',
  href: '/sa/white-label',
  icon: 'asset',
};
