import { LowStock, RecentSales, StatTiles, Welcome } from '#site/landing/pictures/dashboardParts.tsx';
import { SAMPLE_DATE } from '#site/landing/sampleShop.ts';

export function DashboardPhone() {
  return (
    <div className="flex h-full flex-col gap-3 bg-surface-muted px-3 pt-13">
      <p>
        <b className="block text-title">Dashboard</b>
        <span className="text-small text-ink-soft">{SAMPLE_DATE}</span>
      </p>
      <div className="rounded-card bg-accent-soft px-3 py-2.5">
        <Welcome />
      </div>
      <StatTiles className="grid-cols-2" iconClassName="hidden" />
      <LowStock />
      <RecentSales count={2} />
    </div>
  );
}
