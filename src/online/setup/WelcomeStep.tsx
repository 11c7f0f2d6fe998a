import { type TextDictionary, useT } from '#core/lang.tsx';
import { ShopPhonePreview } from '#online/setup/ShopPhonePreview.tsx';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    mulaiJualan: 'Mulai jualan online',
    beberapaLangkah: 'Aktif dalam beberapa langkah singkat.',
    etalase: 'Etalase online siap pakai',
    etalaseNote:
      'Pelanggan browse produk, keranjang, sampai checkout di link toko sendiri. Tanpa perlu bikin website sendiri.',
    terhubung: 'Terhubung ke stok & produk POS',
    terhubungNote: 'Produk, harga, dan stok sama dengan kasir. Tidak perlu input ulang.',
    checkout: 'Checkout, bayar & lacak pesanan',
    checkoutNote: 'Pembayaran online, ongkir otomatis, lacak resi, plus poin & voucher untuk pelanggan.',
    mulaiDaftar: 'Mulai Daftar',
  },
  en: {
    mulaiJualan: 'Start selling online',
    beberapaLangkah: 'Active in a few short steps.',
    etalase: 'A ready-to-use online storefront',
    etalaseNote:
      'Customers browse products, fill a cart and check out at your own store link. No need to build a website.',
    terhubung: 'Connected to your POS stock & products',
    terhubungNote: 'Products, prices, and stock are the same as at the cashier. Nothing to enter again.',
    checkout: 'Checkout, pay & track orders',
    checkoutNote:
      'Online payment, automatic shipping costs, parcel tracking, plus points & vouchers for customers.',
    mulaiDaftar: 'Start Registration',
  },
} satisfies TextDictionary;

export function WelcomeStep({ storeName, onStart }: { storeName: string; onStart: () => void }) {
  const t = useT(TEXTS);
  return (
    <div className="grid items-center gap-6 lg:grid-cols-2">
      <div className="flex flex-col gap-5">
        <div className="flex items-center gap-3">
          <span className="flex size-12 shrink-0 items-center justify-center rounded-control bg-success-soft text-success">
            <Icon name="solar:global-linear" className="size-6" />
          </span>
          <div>
            <h2 className="text-title">{t('mulaiJualan')}</h2>
            <p className="text-small text-ink-soft">{t('beberapaLangkah')}</p>
          </div>
        </div>
        {(['etalase', 'terhubung', 'checkout'] as const).map((benefit) => (
          <div key={benefit} className="flex gap-3">
            <Icon name="solar:check-circle-bold" className="text-success" />
            <div>
              <h3 className="text-body font-semibold">{t(benefit)}</h3>
              <p className="text-small text-ink-soft">{t(`${benefit}Note`)}</p>
            </div>
          </div>
        ))}
        <Button look="primary" onClick={onStart}>
          {t('mulaiDaftar')}
        </Button>
      </div>
      <ShopPhonePreview name={storeName} />
    </div>
  );
}
