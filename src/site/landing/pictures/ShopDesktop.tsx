import { BestSellers, ShopCart, ShopCategories, ShopSearch } from '#site/landing/pictures/shopParts.tsx';
import { SAMPLE_CUSTOMER, SAMPLE_STORE } from '#site/landing/sampleShop.ts';
import { Icon } from '#ui/Icon.tsx';

export function ShopDesktop() {
  return (
    <div className="flex h-full flex-col bg-surface-muted">
      <div className="flex items-center gap-3 border-b border-line bg-surface px-5 py-3">
        <span className="flex size-10 items-center justify-center rounded-control bg-accent text-small font-bold text-on-accent">
          {SAMPLE_STORE.initials}
        </span>
        <b className="text-section whitespace-nowrap">{SAMPLE_STORE.name}</b>
        <ShopSearch />
        <Icon name="solar:bell-linear" />
        <ShopCart />
        <span className="flex size-9 items-center justify-center rounded-full bg-accent-soft text-small font-bold text-accent">
          {SAMPLE_CUSTOMER[0]}
        </span>
      </div>
      <div className="flex flex-col gap-4 p-5">
        <ShopCategories />
        <p className="rounded-card bg-accent px-6 py-10 text-on-accent">
          <b className="block text-title">Gratis Ongkir</b>
          Min. belanja Rp50.000
        </p>
        <BestSellers count={5} className="grid-cols-5" />
      </div>
    </div>
  );
}
