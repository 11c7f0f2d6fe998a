import { cn } from '#core/cn.ts';
import { BestSellers, ShopCart, ShopCategories, ShopSearch } from '#site/landing/pictures/shopParts.tsx';
import { SAMPLE_CUSTOMER } from '#site/landing/sampleShop.ts';
import { Icon } from '#ui/Icon.tsx';

const WALLET = [
  ['Top Up', 'solar:add-circle-linear'],
  ['Tarik', 'solar:card-recive-linear'],
  ['Voucher', 'solar:ticket-linear'],
  ['Riwayat', 'solar:history-linear'],
] as const;

const PLACES = [
  ['Beranda', 'solar:home-2-linear'],
  ['Transaksi', 'solar:bill-list-linear'],
  ['Keranjang', 'solar:cart-large-2-linear'],
  ['Akun', 'solar:user-circle-linear'],
] as const;

export function ShopPhone() {
  return (
    <div className="flex h-full flex-col bg-surface-muted">
      <div className="space-y-2 bg-accent px-3 pt-13 pb-3 text-on-accent">
        <div className="flex items-center gap-2">
          <b className="mr-auto text-section">Halo, {SAMPLE_CUSTOMER}</b>
          <Icon name="solar:bell-linear" />
          <ShopCart />
        </div>
        <div className="flex">
          <ShopSearch />
        </div>
      </div>
      <div className="flex min-h-0 flex-1 flex-col gap-3 overflow-hidden p-3">
        <div className="rounded-card border border-line bg-surface p-3 shadow-card">
          <div className="flex justify-between text-caption text-ink-soft">
            <p>
              Saldo<b className="numeric block text-section text-ink">Rp250.000</b>
            </p>
            <p className="text-right">
              Poin<b className="numeric block text-section text-ink">1.250</b>
            </p>
          </div>
          <div className="mt-2 grid grid-cols-4 text-center text-caption">
            {WALLET.map(([name, icon]) => (
              <span key={name} className="flex flex-col items-center gap-1">
                <Icon name={icon} className="text-accent" />
                {name}
              </span>
            ))}
          </div>
        </div>
        <ShopCategories />
        <BestSellers count={3} className="grid-cols-3 gap-2" />
      </div>
      <div className="grid grid-cols-4 border-t border-line bg-surface pt-2 pb-4 text-center text-caption">
        {PLACES.map(([name, icon], i) => (
          <span
            key={name}
            className={cn('flex flex-col items-center gap-0.5', i === 0 ? 'text-accent' : 'text-ink-soft')}
          >
            <Icon name={icon} />
            {name}
          </span>
        ))}
      </div>
    </div>
  );
}
