import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { isIncrease, type StockMutation } from '#inventory/stock/stockMutations.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: {
    masuk: 'Masuk',
    keluar: 'Keluar',
    adjustment: 'Penyesuaian',
    opname: 'Opname',
    transfer: 'Transfer',
    sale: 'Penjualan',
  },
  en: {
    masuk: 'In',
    keluar: 'Out',
    adjustment: 'Adjustment',
    opname: 'Stock Count',
    sale: 'Sales',
  },
} satisfies TextDictionary;

const TYPES: Record<string, { label: keyof typeof TEXTS.id; variant: BadgeVariant }> = {
  in: { label: 'masuk', variant: 'success' },
  masuk: { label: 'masuk', variant: 'success' },
  out: { label: 'keluar', variant: 'danger' },
  keluar: { label: 'keluar', variant: 'danger' },
  adjustment: { label: 'adjustment', variant: 'info' },
  opname: { label: 'opname', variant: 'info' },
  transfer: { label: 'transfer', variant: 'neutral' },
  sale: { label: 'sale', variant: 'neutral' },
  penjualan: { label: 'sale', variant: 'neutral' },
};

/** What kind of change it was; a kind that nobody knows shows its direction. */
export function MutationType({ mutation }: { mutation: StockMutation }) {
  const t = useT(TEXTS);
  const { type } = mutation;
  const { label, variant } = TYPES[Object.hasOwn(TYPES, type) ? type : isIncrease(mutation) ? 'in' : 'out']!;
  return <Badge label={t(label)} variant={variant} />;
}

export function SignedQty({ mutation }: { mutation: StockMutation }) {
  const isUp = isIncrease(mutation);
  return (
    <span className={isUp ? 'text-success' : 'text-danger'}>
      {isUp ? '+' : '-'}
      {formatNumber(Math.abs(mutation.qty))}
    </span>
  );
}
