const CORE_TEMPLATE_KEYS = [
  'dashboard',
  'shift-group',
  'transaksi-group',
  'kas-group',
  'products',
  'categories',
  'pelanggan-group',
  'staff',
  'outlets',
  'settings-group',
];

export interface SidebarTemplate {
  id: string;
  label: string;
  description: string;
  /** The entries that stay; without them the menu keeps its own arrangement. */
  keys?: string[];
}

export const SIDEBAR_TEMPLATES: SidebarTemplate[] = [
  {
    id: 'kasir-sederhana',
    label: 'Kasir Sederhana',
    description: 'Cuma inti harian: kasir, shift, kas, produk, pelanggan.',
    keys: CORE_TEMPLATE_KEYS,
  },
  {
    id: 'toko-hp-service',
    label: 'Toko HP & Service',
    description: 'Kasir + Service HP, Gadai, Agen Brilink, Pegawai & Gaji.',
    keys: [
      ...CORE_TEMPLATE_KEYS,
      'service-hp-tickets',
      'pawn-tickets',
      'brilink-transactions',
      'payroll-employees',
      'payroll-attendance',
    ],
  },
  {
    id: 'toko-online',
    label: 'Toko Online',
    description: 'Kasir + semua menu Toko Online (pesanan, chat, ongkir, dll).',
    keys: [
      ...CORE_TEMPLATE_KEYS,
      'online-categories',
      'online-banner',
      'online-orders',
      'online-topups',
      'online-broadcast',
      'customer-chat',
      'product-reviews',
      'expeditions',
      'cek-ongkir',
      'payment-methods',
      'online-settings',
      'kalpay',
      // Where a store that has none yet opens its online shop.
      'online-onboarding',
    ],
  },
  {
    id: 'lengkap',
    label: 'Lengkap (bawaan)',
    description: 'Semua menu yang toko Anda punya, urutan bawaan Kalvoro.',
  },
];
