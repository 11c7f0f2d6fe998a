import type { KasTransaction } from '#finance/kasTransactions.ts';

interface KasCategory {
  /** As it is stored, and shown unless the language has a label for it. */
  value: string;
  label?: { id: string; en: string };
}

/** What a movement that is entered by hand can be for. */
export const KAS_CATEGORIES: Record<KasTransaction['type'], KasCategory[]> = {
  masuk: [
    { value: 'Penjualan' },
    { value: 'Setoran Modal' },
    { value: 'Piutang Cair' },
    { value: 'Lainnya' },
  ],
  keluar: [
    { value: 'Pembelian Stok', label: { id: 'Pembelian Stok', en: 'Stock Purchase' } },
    { value: 'Utilitas', label: { id: 'Utilitas', en: 'Utilities' } },
    { value: 'Gaji', label: { id: 'Gaji', en: 'Salary' } },
    { value: 'Sewa', label: { id: 'Sewa', en: 'Rent' } },
    { value: 'Operasional', label: { id: 'Operasional', en: 'Operational' } },
    { value: 'Perlengkapan', label: { id: 'Perlengkapan', en: 'Supplies' } },
    { value: 'Perawatan', label: { id: 'Perawatan', en: 'Maintenance' } },
    {
      value: 'Non-operasional',
      label: {
        id: 'Non-operasional (modal diambil, top up saldo)',
        en: 'Non-operating (owner withdrawal, balance top-up)',
      },
    },
    { value: 'Lainnya', label: { id: 'Lainnya', en: 'Other' } },
  ],
};
