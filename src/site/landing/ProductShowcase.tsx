import './frames.css';
import { type ComponentType, lazy, Suspense, useRef, useState } from 'react';
import type { Brand } from '#core/brand.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { demoSlug } from '#site/landing/demoAddress.ts';
import type { AppPictureProps } from '#site/landing/pictures/AppPicture.tsx';
import { useNearView } from '#site/landing/useNearView.ts';
import { Tabs } from '#ui/Tabs.tsx';

const TEXTS = {
  id: {
    heading: 'Lihat langsung, beginilah {brand}',
    subtitle: 'Rapi di desktop, nyaman di HP. Dashboard untuk kelola toko, etalase online untuk jualan.',
    tabDashboardLabel: 'Dashboard Admin',
    tabShopLabel: 'Toko Online',
    captionDashboard: 'Pantau omzet, transaksi, stok & laporan dari satu dashboard.',
    captionShop: 'Etalase online yang cantik. Pelanggan belanja, stok ikut tersinkron.',
  },
  en: {
    heading: 'See it in action. This is {brand}',
    subtitle: 'Clean on desktop, smooth on mobile. Dashboard to manage your store, storefront for selling.',
    tabDashboardLabel: 'Admin Dashboard',
    tabShopLabel: 'Online Store',
    captionDashboard: 'Monitor revenue, transactions, stock & reports from one dashboard.',
    captionShop: 'A beautiful online storefront. Customers shop, stock stays in sync.',
  },
} satisfies TextDictionary;

/** Who only reads the first lines doesn't wait for them. Without a network the frames stay empty. */
const AppPicture = lazy(
  (): Promise<{ default: ComponentType<AppPictureProps> }> =>
    import('#site/landing/pictures/AppPicture.tsx').catch(() => ({ default: () => null })),
);

/** The app in pictures: the owner's side and the buyer's, each on a desktop and on a phone. */
export function ProductShowcase({ brand }: { brand: Brand }) {
  const t = useT(TEXTS);
  const [view, setView] = useState<AppPictureProps['view']>('dashboard');
  const frames = useRef<HTMLDivElement>(null);
  const isNear = useNearView(frames);
  const picture = (device: AppPictureProps['device']) =>
    isNear && (
      <Suspense>
        <AppPicture view={view} device={device} />
      </Suspense>
    );
  const slug = demoSlug(brand.name);
  const address = view === 'dashboard' ? `app.${slug}.id/dashboard` : `${slug}.id/toko-anda`;

  return (
    <section id="produk" className="scroll-mt-18 border-y border-line bg-surface py-16">
      <div className="mx-auto flex max-w-280 flex-col items-center px-4 md:px-6">
        <h2 className="text-center text-hero text-balance">{t('heading', { brand: brand.name })}</h2>
        <p className="mt-2 max-w-xl text-center text-section font-normal text-ink-soft">{t('subtitle')}</p>
        <Tabs
          className="mt-6"
          options={[
            { value: 'dashboard', label: t('tabDashboardLabel') },
            { value: 'shop', label: t('tabShopLabel') },
          ]}
          value={view}
          onChange={setView}
        />
        <div ref={frames} aria-hidden className="frames pointer-events-none mt-8 w-full select-none">
          <div className="overflow-hidden rounded-card border border-line shadow-raised">
            <div className="flex items-center gap-1.5 border-b border-line bg-surface-sunken px-3 py-2">
              <span className="size-2.5 rounded-full bg-surface" />
              <span className="size-2.5 rounded-full bg-surface" />
              <span className="size-2.5 rounded-full bg-surface" />
              <span className="mx-auto w-2/3 truncate rounded-control bg-surface px-3 py-1 text-center text-caption text-ink-soft">
                {address}
              </span>
            </div>
            <div className="@container overflow-hidden bg-surface-muted" style={{ aspectRatio: '16 / 10' }}>
              {picture('desktop')}
            </div>
          </div>
          <div className="phone-frame shadow-overlay">
            <div className="phone-screen @container bg-surface-muted">
              <span className="phone-notch" />
              {picture('phone')}
            </div>
          </div>
        </div>
        <p className="mt-6 text-center text-ink-soft">
          {t(view === 'shop' ? 'captionShop' : 'captionDashboard')}
        </p>
      </div>
    </section>
  );
}
