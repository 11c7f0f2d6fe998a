import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    gateHeading: 'Butuh koneksi internet',
    gateBody:
      'Fitur ini hanya tersedia saat online. Sambungkan internet untuk membukanya. Saat offline kamu tetap bisa berjualan (POS), melihat produk, kategori, transaksi, dan saldo kas.',
    gateCta: 'Ke Kasir (POS)',
  },
  en: {
    gateHeading: 'Internet connection required',
    gateBody:
      'This feature is only available online. Connect to the internet to access it. While offline you can still sell (POS), view products, categories, transactions, and cash balance.',
    gateCta: 'Go to Cashier (POS)',
  },
} satisfies TextDictionary;

/** Stands in for a screen that needs the network. */
export function OfflineGate() {
  const t = useT(TEXTS);
  return (
    <div className="flex min-h-[60dvh] flex-col items-center justify-center py-6 text-center">
      <span className="flex size-16 items-center justify-center rounded-card bg-warning-soft text-warning">
        <Icon name="solar:wi-fi-off-linear" className="size-8" />
      </span>
      <h1 className="mt-4 text-title text-balance">{t('gateHeading')}</h1>
      <p className="mt-2 max-w-100 text-ink-soft">{t('gateBody')}</p>
      <Link to="/pos" className={buttonClass('primary', 'mt-6')}>
        {t('gateCta')}
      </Link>
    </div>
  );
}
