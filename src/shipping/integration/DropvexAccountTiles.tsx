import type { ReactNode } from 'react';
import { formatNumber, formatRupiahTight } from '#core/format.ts';
import { type DropvexStatus, WAYBILL_PLAN } from '#shipping/dropvex.ts';
import { Badge } from '#ui/Badge.tsx';

/** What the store has at the service. */
export function DropvexAccountTiles({ account }: { account: NonNullable<DropvexStatus['account']> }) {
  const { name, plan, balance, mapCredits = 0, deliveryEnabled } = account;
  const tiles: [string, ReactNode][] = [
    [
      'Akun',
      <span key="account" className="flex flex-wrap items-center gap-x-2">
        {name || '-'}
        {plan && <Badge label={plan} className="capitalize" />}
      </span>,
    ],
    ['Saldo', balance == null ? '-' : formatRupiahTight(balance)],
    ['Kredit Peta', `${formatNumber(mapCredits)} kredit`],
    ['Buat resi (Delivery)', deliveryEnabled ? 'Aktif' : `Perlu paket ${WAYBILL_PLAN}`],
  ];
  return (
    <dl className="grid grid-cols-2 gap-3 md:grid-cols-4">
      {tiles.map(([label, value]) => (
        <div key={label} className="min-w-0 rounded-control bg-surface-muted px-3 py-2">
          <dt className="text-caption text-ink-soft">{label}</dt>
          <dd className="numeric font-semibold wrap-anywhere">{value}</dd>
        </div>
      ))}
    </dl>
  );
}
