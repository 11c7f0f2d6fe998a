import type { TextDictionary } from '#core/lang.tsx';
import type { CommissionKind } from '#staff/commissions/commissions.ts';

export const KIND_TEXTS = {
  id: {
    brand: 'Merek Produk',
    product: 'Produk Tertentu',
    net_profit: '% Laba Bersih Bulanan',
    sales_target: 'Target Penjualan',
    performance: 'Bonus Kinerja (6 bulan)',
    service_share: 'Bagi Hasil Teknisi',
    service_bonus: 'Bonus Bulanan Teknisi',
    door_to_door: 'Kunjungan Door-to-Door',
  } satisfies Record<CommissionKind, string>,
  en: {
    brand: 'Product Brand',
    product: 'Specific Product',
    net_profit: '% Monthly Net Profit',
    sales_target: 'Sales Target',
    performance: 'Performance Bonus (6mo)',
    service_share: 'Technician Revenue Share',
    service_bonus: 'Technician Monthly Bonus',
    door_to_door: 'Door-to-Door Visit',
  },
} satisfies TextDictionary;
