import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type CartItem, sellingPrice } from '#pos/cart/cart.ts';
import type { PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { ItemSquare } from '#pos/cart/ItemSquare.tsx';

const TEXTS = {
  id: {
    subtotal: 'Subtotal',
    diskon: 'Diskon',
    voucher: 'Voucher',
    pajak: 'PPN',
    pajakDiDalam: 'Termasuk PPN',
    total: 'Total',
  },
  en: {
    diskon: 'Discount',
    pajak: 'Tax',
    pajakDiDalam: 'Includes tax',
  },
} satisfies TextDictionary;

/** The goods of a cart that can no longer be changed. */
export function SnapshotLines({ items }: { items: readonly CartItem[] }) {
  return (
    <ul className="divide-y divide-line">
      {items.map((item) => (
        <li key={item.lineId} className="flex items-center gap-3 px-4 py-2.5">
          <ItemSquare item={item} />
          <span className="min-w-0 flex-1">
            <span className="line-clamp-2 text-body font-medium break-words">{item.name}</span>
            <span className="numeric block text-small text-ink-soft">
              {item.qty} × {formatRupiah(sellingPrice(item))}
            </span>
          </span>
          <span className="numeric text-body font-semibold whitespace-nowrap">
            {formatRupiah(sellingPrice(item) * item.qty)}
          </span>
        </li>
      ))}
    </ul>
  );
}

/** How the total comes about. */
export function SnapshotTotals({ cart }: { cart: PosCartSnapshot }) {
  const t = useT(TEXTS);
  const { discount, tax, courierName, shippingCost = 0, voucherDiscount = 0 } = cart;
  return (
    <dl className="numeric flex flex-col gap-1 text-small">
      <Row label={t('subtotal')}>{formatRupiah(cart.subtotal)}</Row>
      {discount > 0 && <Row label={t('diskon')}>−{formatRupiah(discount)}</Row>}
      {voucherDiscount > 0 && <Row label={t('voucher')}>−{formatRupiah(voucherDiscount)}</Row>}
      {tax > 0 && <Row label={t(cart.taxIncluded ? 'pajakDiDalam' : 'pajak')}>{formatRupiah(tax)}</Row>}
      {shippingCost > 0 && (
        <Row label={`Ongkir${courierName ? ` (${courierName})` : ''}`}>{formatRupiah(shippingCost)}</Row>
      )}
      <Row label={t('total')} className="text-section text-ink">
        {formatRupiah(cart.total)}
      </Row>
    </dl>
  );
}

interface RowProps {
  label: string;
  className?: string;
  children: ReactNode;
}

function Row({ label, className, children }: RowProps) {
  return (
    <div className={cn('flex items-baseline justify-between gap-3 text-ink-soft', className)}>
      <dt className="min-w-0">{label}</dt>
      <dd className="font-semibold whitespace-nowrap text-ink">{children}</dd>
    </div>
  );
}
