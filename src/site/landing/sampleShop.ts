/** What the pictures of the app show: a food stall as it might be, on one day. */
export const SAMPLE_DATE = 'Selasa, 26 Mei 2026';
export const SAMPLE_REVENUE = 'Rp1.245.000';
export const SAMPLE_OWNER = { name: 'Sari Wulandari', initials: 'SW' };
export const SAMPLE_STORE = { name: 'Warung Bu Sari', initials: 'WS' };
export const SAMPLE_CUSTOMER = 'Dewi';

export const RAIL_ICONS = [
  'solar:widget-5-bold-duotone',
  'solar:bill-list-bold-duotone',
  'solar:box-bold-duotone',
  'solar:card-bold-duotone',
  'solar:users-group-rounded-bold-duotone',
  'solar:chart-2-bold-duotone',
];

export const STATS = [
  {
    label: 'Pendapatan Hari Ini',
    value: SAMPLE_REVENUE,
    icon: 'solar:wallet-money-linear',
    tone: 'bg-success-soft text-success',
  },
  {
    label: 'Transaksi Hari Ini',
    value: '28',
    icon: 'solar:bill-list-linear',
    tone: 'bg-accent-soft text-accent',
  },
  {
    label: 'Total Produk Aktif',
    value: '184',
    icon: 'solar:box-linear',
    tone: 'bg-warning-soft text-warning',
  },
  {
    label: 'Stok Rendah',
    value: '3',
    icon: 'solar:danger-triangle-linear',
    tone: 'bg-danger-soft text-danger',
  },
];

/** Percent of the chart's height, oldest day first. */
export const WEEK_REVENUE = [32, 40, 36, 52, 46, 60, 82];

export const LOW_STOCK = [
  { name: 'Minyak Goreng 2 L', stock: 4 },
  { name: 'Gas 3 kg', stock: 0 },
  { name: 'Gula Pasir 1 kg', stock: 6 },
];

export const RECENT_SALES = [
  { no: 'TRX-8841', time: '14:32', total: 'Rp85.000', pay: 'qris' },
  { no: 'TRX-8840', time: '14:15', total: 'Rp22.000', pay: 'tunai' },
  { no: 'TRX-8839', time: '13:58', total: 'Rp164.000', pay: 'transfer' },
] as const;

export const SHOP_CATEGORIES = ['Makanan', 'Minuman'];
