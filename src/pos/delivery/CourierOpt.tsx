import { cn } from '#core/cn.ts';
import { formatRupiah } from '#core/format.ts';

interface CourierOptProps {
  name: string;
  sub?: string;
  price: number;
  selected: boolean;
  onPick: () => void;
}

/** One way to send the goods, with its price. */
export function CourierOpt({ name, sub, price, selected, onPick }: CourierOptProps) {
  return (
    <button
      type="button"
      aria-pressed={selected}
      onClick={onPick}
      className="flex min-h-14 w-full items-center gap-3 rounded-control border border-line bg-surface px-3 py-2 text-left hover:bg-surface-muted aria-pressed:border-accent aria-pressed:bg-accent-soft"
    >
      <span
        aria-hidden
        className={cn(
          'flex size-5 shrink-0 items-center justify-center rounded-full border-2 border-line',
          selected && 'border-accent',
        )}
      >
        {selected && <span className="size-2.5 rounded-full bg-accent" />}
      </span>
      <span className="min-w-0 flex-1">
        <span className="block text-body font-semibold">{name}</span>
        {sub && <span className="numeric block text-small text-ink-soft">{sub}</span>}
      </span>
      <span className="numeric text-body font-semibold whitespace-nowrap">{formatRupiah(price)}</span>
    </button>
  );
}
