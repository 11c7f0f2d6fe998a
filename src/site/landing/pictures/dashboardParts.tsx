import { cn } from '#core/cn.ts';
import { LOW_STOCK, RECENT_SALES, SAMPLE_OWNER, STATS } from '#site/landing/sampleShop.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';
import { Icon } from '#ui/Icon.tsx';

const PAYMENTS: Record<string, { label: string; variant: BadgeVariant }> = {
  qris: { label: 'QRIS', variant: 'info' },
  tunai: { label: 'Tunai', variant: 'success' },
  transfer: { label: 'Transfer', variant: 'warning' },
};

export const cardClass = 'min-w-0 rounded-card border border-line bg-surface p-4 shadow-card';

export function Welcome() {
  return (
    <p className="min-w-0 text-ink-soft">
      Selamat datang kembali,{' '}
      <b className="text-section font-bold whitespace-nowrap text-ink">{SAMPLE_OWNER.name}</b>
    </p>
  );
}

export function StatTiles({ className, iconClassName }: { className: string; iconClassName?: string }) {
  return (
    <div className={cn('grid stat-row', className)}>
      {STATS.map(({ label, value, icon, tone }) => (
        <div key={label} className="flex min-w-0 items-center gap-2.5 bg-surface p-3">
          <span
            className={cn(
              'flex size-9 shrink-0 items-center justify-center rounded-control',
              tone,
              iconClassName,
            )}
          >
            <Icon name={icon} />
          </span>
          <span className="min-w-0">
            <b className="numeric block text-section">{value}</b>
            <span className="block truncate text-caption text-ink-soft">{label}</span>
          </span>
        </div>
      ))}
    </div>
  );
}

export function LowStock({ className }: { className?: string }) {
  return (
    <div className={cn(cardClass, className)}>
      <b className="text-section">Stok Rendah</b>
      <div className="divide-y divide-line">
        {LOW_STOCK.map(({ name, stock }) => (
          <p key={name} className="flex justify-between gap-2 py-2">
            <span className="truncate">{name}</span>
            <b className={cn('numeric', stock === 0 ? 'text-danger' : 'text-warning')}>{stock || 'Habis'}</b>
          </p>
        ))}
      </div>
    </div>
  );
}

export function RecentSales({ count, hasTime }: { count: number; hasTime?: boolean }) {
  return (
    <div className={cardClass}>
      <b className="text-section">Transaksi Terbaru</b>
      <div className="divide-y divide-line">
        {RECENT_SALES.slice(0, count).map(({ no, time, total, pay }) => (
          <p key={no} className="flex items-center gap-3 py-2">
            <span className="numeric">{no}</span>
            {hasTime && <span className="numeric text-ink-faint max-md:hidden">{time}</span>}
            <b className="numeric ml-auto">{total}</b>
            <Badge {...PAYMENTS[pay]!} />
          </p>
        ))}
      </div>
    </div>
  );
}
