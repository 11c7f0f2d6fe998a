import type { KasTransaction } from '#finance/kasTransactions.ts';
import { Icon } from '#ui/Icon.tsx';

const ICONS: Record<KasTransaction['type'], Record<string, string>> = {
  masuk: {
    Penjualan: 'solar:cart-large-2-linear',
    'Setoran Modal': 'solar:wallet-money-linear',
    'Piutang Cair': 'solar:hand-money-linear',
    Lainnya: 'solar:widget-linear',
  },
  keluar: {
    'Pembelian Stok': 'solar:box-linear',
    Utilitas: 'solar:bolt-linear',
    Gaji: 'solar:wallet-money-linear',
    Sewa: 'solar:home-2-linear',
    Operasional: 'solar:settings-linear',
    Perlengkapan: 'solar:bag-4-linear',
    Perawatan: 'solar:tuning-2-linear',
    'Non-operasional': 'solar:card-transfer-linear',
  },
};
const OTHERS = { masuk: 'solar:banknote-linear', keluar: 'solar:widget-linear' };

export function KasCategoryIcon({ type, category }: Pick<KasTransaction, 'type' | 'category'>) {
  return <Icon name={ICONS[type][category ?? ''] ?? OTHERS[type]} />;
}
