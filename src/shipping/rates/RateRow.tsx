import { formatRupiah } from '#core/format.ts';

interface RateRowProps {
  name: string;
  /** How long it takes. */
  sub?: string | null;
  price: number;
}

/** One offer for a delivery. */
export function RateRow({ name, sub, price }: RateRowProps) {
  return (
    <li className="flex items-center gap-4 py-3">
      <div className="min-w-0 flex-1">
        <p className="truncate text-body font-semibold">{name}</p>
        {sub && <p className="text-small text-ink-soft">{sub}</p>}
      </div>
      <p className="numeric text-section">{formatRupiah(price)}</p>
    </li>
  );
}
