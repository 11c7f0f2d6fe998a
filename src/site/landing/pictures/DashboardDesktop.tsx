import { cn } from '#core/cn.ts';
import {
  cardClass,
  LowStock,
  RecentSales,
  StatTiles,
  Welcome,
} from '#site/landing/pictures/dashboardParts.tsx';
import {
  RAIL_ICONS,
  SAMPLE_DATE,
  SAMPLE_OWNER,
  SAMPLE_REVENUE,
  SAMPLE_STORE,
  WEEK_REVENUE,
} from '#site/landing/sampleShop.ts';
import { Icon } from '#ui/Icon.tsx';

export function DashboardDesktop() {
  return (
    <div className="flex h-full bg-surface-muted">
      <div className="flex w-16 flex-col items-center gap-2 border-r border-line bg-surface py-3 max-md:hidden">
        <span className="mb-2 flex size-10 items-center justify-center rounded-control bg-accent text-small font-bold text-on-accent">
          {SAMPLE_STORE.initials}
        </span>
        {RAIL_ICONS.map((icon, i) => (
          <span
            key={icon}
            className={cn(
              'flex size-10 items-center justify-center rounded-control',
              i === 0 ? 'bg-accent-soft text-accent' : 'text-ink-faint',
            )}
          >
            <Icon name={icon} />
          </span>
        ))}
      </div>
      <div className="flex min-w-0 flex-1 flex-col gap-4 p-5">
        <div className="flex items-center gap-3">
          <p className="mr-auto">
            <b className="block text-title">Dashboard</b>
            <span className="text-small text-ink-soft">{SAMPLE_DATE}</span>
          </p>
          <p className="text-right text-small max-md:hidden">
            <b className="block">{SAMPLE_OWNER.name}</b>
            <span className="text-caption text-ink-faint">Pusat · Jakarta</span>
          </p>
          <span className="flex size-10 items-center justify-center rounded-full bg-accent-soft text-small font-bold text-accent max-md:hidden">
            {SAMPLE_OWNER.initials}
          </span>
        </div>
        <div className="flex shrink-0 items-center justify-between gap-3 rounded-card bg-accent-soft px-4 py-3">
          <Welcome />
          <b className="numeric text-title text-accent max-md:hidden">{SAMPLE_REVENUE}</b>
        </div>
        <StatTiles className="shrink-0 grid-cols-4" iconClassName="max-md:hidden" />
        <div className="flex shrink-0 grow gap-4">
          <div className={cn(cardClass, 'flex flex-col')} style={{ flex: 3 }}>
            <b className="text-section">Pendapatan Minggu Ini</b>
            <div className="mt-2 flex flex-1 items-end gap-3">
              {WEEK_REVENUE.map((height, i) => (
                <span
                  key={height}
                  className="flex-1 rounded-control bg-accent"
                  style={{ height: `${height}%`, opacity: i === WEEK_REVENUE.length - 1 ? 1 : 0.2 }}
                />
              ))}
            </div>
          </div>
          <div style={{ flex: 2 }}>
            <LowStock className="h-full" />
          </div>
        </div>
        <RecentSales count={3} hasTime />
      </div>
    </div>
  );
}
