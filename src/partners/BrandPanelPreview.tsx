import type { CSSProperties } from 'react';
import { cn } from '#core/cn.ts';
import { Icon } from '#ui/Icon.tsx';

const MENU = [
  ['Dashboard', 'solar:widget-2-linear'],
  ['Kasir', 'solar:cart-large-2-linear'],
  ['Stok', 'solar:box-linear'],
  ['Laporan', 'solar:chart-2-linear'],
  ['Toko Online', 'solar:shop-linear'],
] as const;
const BARS = [38, 62, 45, 80, 55, 70, 48];

/** How a shop's panel looks in a partner's colours. Nothing in it can be pressed. */
export function BrandPanelPreview() {
  return (
    <div
      data-theme="teal"
      style={{ '--color-accent': '#0D9488' } as CSSProperties}
      role="img"
      aria-label="Contoh panel admin dengan merek Anda"
      className="relative mt-3 flex min-h-56 rounded-card border border-line bg-surface shadow-raised select-none"
    >
      <span className="absolute -top-3 left-1/2 -translate-x-1/2 rounded-full bg-ink px-3 py-1 text-caption font-semibold text-surface">
        Contoh tampilan
      </span>
      <div className="flex w-14 flex-col gap-1 rounded-l-card bg-accent p-2 pt-5 text-on-accent md:w-36">
        <span className="mb-2 flex items-center gap-2 text-caption font-semibold">
          <span className="size-8 shrink-0 rounded-control bg-surface" />
          <span className="max-md:hidden">Toko Roti Anda</span>
        </span>
        {MENU.map(([name, icon], at) => (
          <span
            key={name}
            className={cn(
              'flex items-center gap-2 rounded-control p-2 text-caption max-md:justify-center',
              at === 0 && 'bg-accent-strong font-semibold',
            )}
          >
            <Icon name={icon} className="size-4" />
            <span className="max-md:hidden">{name}</span>
          </span>
        ))}
      </div>
      <div className="flex min-w-0 flex-1 flex-col gap-3 p-3 pt-5">
        <span className="flex items-center justify-between">
          <span className="h-3 w-24 rounded-full bg-surface-sunken" />
          <span className="size-7 rounded-full bg-accent-soft" />
        </span>
        <span className="grid grid-cols-3 gap-2">
          {[1, 2, 3].map((tile) => (
            <span key={tile} className="h-12 rounded-control bg-surface-sunken" />
          ))}
        </span>
        <span className="flex min-h-24 flex-1 items-end gap-2 rounded-control border border-line p-3">
          {BARS.map((height, at) => (
            <span key={at} className="flex-1 rounded-t-control bg-accent" style={{ height: `${height}%` }} />
          ))}
        </span>
      </div>
    </div>
  );
}
