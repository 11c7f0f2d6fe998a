import { exactAmount, toNumber } from '#core/money.ts';
import type { CartAmounts } from '#pricing/cartAmounts.ts';

/** What pricing reads of a voucher. */
export interface VoucherTerms {
  /** "ongkir" lowers the delivery cost, anything else the goods. */
  kind: string;
  potongan: number;
  minBelanja?: number | null;
  categoryIds?: readonly string[] | null;
}

export type VoucherError = 'category' | 'minBelanja';

export interface VoucherOutcome {
  voucherEligibleSubtotal: number;
  voucherDiscount: number;
  voucherError: VoucherError | null;
}

/** What a voucher takes off a cart, or why it takes nothing. */
export function voucherOutcome(
  voucher: VoucherTerms,
  cart: CartAmounts,
  campaignDiscount: number,
  shippingCost: number,
): VoucherOutcome {
  const limited = Boolean(voucher.categoryIds?.length);
  const eligible = limited ? cart.byCategory.sum(voucher.categoryIds!) : cart.subtotal;
  const refused = (voucherError: VoucherError) => ({
    voucherEligibleSubtotal: eligible,
    voucherDiscount: 0,
    voucherError,
  });
  if (limited && eligible <= 0) return refused('category');
  if (eligible < toNumber(voucher.minBelanja)) return refused('minBelanja');

  const limit =
    voucher.kind === 'ongkir' ? shippingCost : Math.min(eligible, cart.subtotal - campaignDiscount);
  const discount = Math.max(0, Math.min(toNumber(voucher.potongan), limit));
  return { voucherEligibleSubtotal: eligible, voucherDiscount: exactAmount(discount), voucherError: null };
}
