import { formatRupiah } from '#core/format.ts';

interface RateListProps {
  /** How far it is, where that is known. */
  distance?: string;
  rates: {
    key: string;
    name: string;
    /** How long it takes. */
    time?: string | null;
    price: number;
  }[];
  /** Said when nobody delivers there. */
  none: string;
}

/** What is offered for a delivery. */
export function RateList({ distance, rates, none }: RateListProps) {
  return (
    <section className="flex flex-col gap-4 rounded-card border border-line bg-surface p-4 shadow-card md:p-5">
      {distance && <h2 className="text-section">{distance}</h2>}
      {rates.length === 0 ? (
        <p className="text-body text-ink-soft">{none}</p>
      ) : (
        <ul className="-my-3 divide-y divide-line">
          {rates.map(({ key, name, time, price }) => (
            <li key={key} className="flex items-center gap-4 py-3">
              <div className="min-w-0 flex-1">
                <p className="truncate text-body font-semibold">{name}</p>
                {time && <p className="text-small text-ink-soft">{time}</p>}
              </div>
              <p className="numeric text-section">{formatRupiah(price)}</p>
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}
