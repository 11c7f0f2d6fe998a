import { cn } from '#core/cn.ts';
import { BEST_SELLERS } from '#site/landing/sampleGoods.ts';
import { SHOP_CATEGORIES } from '#site/landing/sampleShop.ts';
import { Icon } from '#ui/Icon.tsx';

export function ShopSearch() {
  return (
    <span className="flex h-10 min-w-0 flex-1 items-center gap-2 rounded-control border border-line bg-surface px-3 text-ink-faint">
      <Icon name="solar:magnifer-linear" className="size-4" />
      Cari produk…
    </span>
  );
}

export function ShopCart() {
  return (
    <span className="relative flex size-9 items-center justify-center">
      <Icon name="solar:cart-large-2-linear" />
      <b className="absolute top-0 right-0 flex size-4 items-center justify-center rounded-full bg-danger text-caption text-on-accent">
        2
      </b>
    </span>
  );
}

export function ShopCategories() {
  return (
    <div className="flex gap-2">
      {['Semua', ...SHOP_CATEGORIES].map((name, i) => (
        <span
          key={name}
          className={cn(
            'rounded-full border px-4 py-1.5 font-medium',
            i === 0 ? 'border-ink bg-ink text-on-accent' : 'border-line bg-surface text-ink-soft',
          )}
        >
          {name}
        </span>
      ))}
    </div>
  );
}

export function BestSellers({ count, className }: { count: number; className: string }) {
  return (
    <div>
      <b className="text-section">Produk Terlaris</b>
      <div className={cn('mt-2 grid gap-3', className)}>
        {BEST_SELLERS.slice(0, count).map(({ name, price, image }, i) => (
          <div key={name} className="min-w-0 overflow-hidden rounded-control border border-line bg-surface">
            <div className="relative">
              <img src={image} alt="" className="aspect-square w-full object-cover" />
              <b className="absolute top-1.5 left-1.5 flex size-6 items-center justify-center rounded-full bg-accent text-caption text-on-accent">
                {i + 1}
              </b>
            </div>
            <p className="px-2 py-2">
              <span className="block truncate text-small">{name}</span>
              <b className="numeric text-small">{price}</b>
            </p>
          </div>
        ))}
      </div>
    </div>
  );
}
