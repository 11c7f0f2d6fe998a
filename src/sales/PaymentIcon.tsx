import { cn } from '#core/cn.ts';
import { type OrderRecord, paymentLabel } from '#sales/orders.ts';
import { Icon } from '#ui/Icon.tsx';

const ICONS: Record<string, { name: string; look: string }> = {
  tunai: { name: 'solar:banknote-2-linear', look: 'bg-success-soft text-success' },
  qris: { name: 'solar:scanner-linear', look: 'bg-accent-soft text-accent' },
  bank: { name: 'solar:card-transfer-linear', look: 'bg-accent-soft text-accent' },
  ewallet: { name: 'solar:wallet-money-linear', look: 'bg-accent-soft text-accent' },
  kredit: { name: 'solar:hand-money-linear', look: 'bg-warning-soft text-warning' },
  kartu_debit: { name: 'solar:card-linear', look: 'bg-accent-soft text-accent' },
  kartu_kredit: { name: 'solar:card-linear', look: 'bg-accent-soft text-accent' },
};
const OTHER = { name: 'solar:bill-list-linear', look: 'bg-surface-sunken text-ink-soft' };

/** Tells at a glance how a sale was paid. */
export function PaymentIcon({ order }: { order: OrderRecord }) {
  const { name, look } = ICONS[paymentLabel(order).key] ?? OTHER;
  return (
    <span className={cn('flex size-10 shrink-0 items-center justify-center rounded-full', look)}>
      <Icon name={name} />
    </span>
  );
}
