import type { KasTransaction } from '#finance/kasTransactions.ts';

interface KasCategory {
  /** As it is stored, and shown unless the language has a label for it. */
  value: string;
  icon: string;
  label?: { id: string; en: string };
}

/** What a movement that is entered by hand can be for. */
export const KAS_CATEGORIES: Record<KasTransaction['type'], KasCategory[]> = {
  masuk: [
    { value: 'Penjualan', icon: 'solar:cart-large-2-linear' },
    { value: 'Setoran Modal', icon: 'solar:wallet-money-linear' },
    { value: 'Piutang Cair', icon: 'solar:hand-money-linear' },
    { value: 'Lainnya', icon: 'solar:widget-linear' },
  ],
  keluar: [
    {
      value: 'Pembelian Stok',
      icon: 'solar:box-linear',
      label: { id: 'Pembelian Stok', en: 'Stock Purchase' },
    },
    { value: 'Utilitas', icon: 'solar:bolt-linear', label: { id: 'Utilitas', en: 'Utilities' } },
    { value: 'Gaji', icon: 'solar:wallet-money-linear', label: { id: 'Gaji', en: 'Salary' } },
    { value: 'Sewa', icon: 'solar:home-2-linear', label: { id: 'Sewa', en: 'Rent' } },
    { value: 'Operasional', icon: 'solar:settings-linear', label: { id: 'Operasional', en: 'Operational' } },
    { value: 'Perlengkapan', icon: 'solar:bag-4-linear', label: { id: 'Perlengkapan', en: 'Supplies' } },
    { value: 'Perawatan', icon: 'solar:tuning-2-linear', label: { id: 'Perawatan', en: 'Maintenance' } },
    {
      value: 'Non-operasional',
      icon: 'solar:card-transfer-linear',
      label: {
        id: 'Non-operasional (modal diambil, top up saldo)',
        en: 'Non-operating (owner withdrawal, balance top-up)',
      },
    },
    { value: 'Lainnya', icon: 'solar:widget-linear', label: { id: 'Lainnya', en: 'Other' } },
  ],
};

const OTHER_ICONS = { masuk: 'solar:banknote-linear', keluar: 'solar:widget-linear' };

export function kasCategoryIcon({ type, category }: Pick<KasTransaction, 'type' | 'category'>): string {
  return KAS_CATEGORIES[type].find(({ value }) => value === category)?.icon ?? OTHER_ICONS[type];
}

/** "retur_pembelian", which the backend writes, reads "Retur Pembelian". */
export function kasCategoryText(category: string): string {
  return category.replace(/(^|_)([a-z])/g, (_, gap, letter) => (gap && ' ') + letter.toUpperCase());
}
