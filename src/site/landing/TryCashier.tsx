import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { BEST_SELLERS } from '#site/landing/sampleGoods.ts';
import { Icon } from '#ui/Icon.tsx';

const GOODS = [0, 2, 3].map((i) => BEST_SELLERS[i]!);
const amountOf = (price: string) => Number(price.replace(/\D/g, ''));

/** A cashier to play with: three goods, a bill, and what the shop has noted once it is paid. */
export function TryCashier() {
  const [counts, setCounts] = useState([0, 0, 0]);
  const [isPaid, setPaid] = useState(false);
  const count = counts.reduce((sum, one) => sum + one, 0);
  const total = formatRupiahTight(GOODS.reduce((sum, { price }, i) => sum + amountOf(price) * counts[i]!, 0));

  const add = (index: number) => setCounts(counts.map((one, i) => (i === index ? one + 1 : one)));
  const startAnew = () => {
    setCounts([0, 0, 0]);
    setPaid(false);
  };

  return (
    <section
      aria-label="Contoh kasir"
      className="w-full overflow-hidden rounded-card border border-line bg-surface-muted shadow-raised"
    >
      <p className="flex h-12 items-center gap-2 border-b border-line bg-surface px-3 font-semibold">
        <Icon name="solar:shop-bold-duotone" className="text-accent" />
        Kasir
        <span className="ml-auto text-small font-normal text-ink-soft">
          {isPaid ? 'Tercatat sendiri' : 'Coba ketuk barangnya'}
        </span>
      </p>
      <div className="relative">
        {/* Both faces take the same place, so that nothing below moves. */}
        <div inert={isPaid} className={cn('grid grid-cols-3 gap-2 p-3', isPaid && 'invisible')}>
          {GOODS.map(({ name, price, image }, i) => (
            <button
              key={name}
              type="button"
              onClick={() => add(i)}
              className={cn(
                'relative min-w-0 touch-manipulation overflow-hidden rounded-control border bg-surface text-left select-none hover:border-accent',
                counts[i] ? 'border-accent' : 'border-line',
              )}
            >
              <img
                src={image}
                alt=""
                width="208"
                height="208"
                className="aspect-square w-full object-cover"
              />
              {counts[i]! > 0 && (
                <b className="numeric absolute top-1.5 right-1.5 flex h-7 min-w-7 items-center justify-center rounded-full bg-accent px-1.5 text-small text-on-accent">
                  {counts[i]}
                </b>
              )}
              <span className="block px-2 pt-1.5 pb-2">
                <span className="block truncate text-small">{name}</span>
                <b className="numeric text-small">{price}</b>
              </span>
            </button>
          ))}
        </div>
        {isPaid && (
          <ul
            aria-live="polite"
            className="absolute inset-0 flex animate-fade-in flex-col justify-center gap-3 px-5 py-3"
          >
            {[
              ['solar:wallet-money-linear', `Kas bertambah ${total}`],
              ['solar:box-linear', `Stok berkurang ${count} porsi`],
              ['solar:chart-2-linear', 'Laporan hari ini ikut terisi'],
            ].map(([icon, text]) => (
              <li key={icon} className="flex items-center gap-3 font-medium">
                <span className="flex size-9 items-center justify-center rounded-control bg-success-soft text-success">
                  <Icon name={icon!} />
                </span>
                {text}
              </li>
            ))}
          </ul>
        )}
      </div>
      <div className="border-t border-line bg-surface p-3">
        <button
          type="button"
          disabled={count === 0}
          onClick={() => (isPaid ? startAnew() : setPaid(true))}
          className={cn(
            'numeric flex h-12 w-full items-center justify-center gap-2 rounded-control text-section transition-colors',
            count > 0 && !isPaid ? 'bg-accent text-on-accent' : 'bg-surface-sunken text-ink-soft',
          )}
        >
          <Icon
            name={isPaid ? 'solar:check-circle-bold' : 'solar:cart-large-2-linear'}
            className={cn(isPaid && 'text-success')}
          />
          {isPaid ? 'Lunas. Pembeli berikutnya' : count > 0 ? `Bayar ${total}` : 'Keranjang kosong'}
        </button>
      </div>
    </section>
  );
}
