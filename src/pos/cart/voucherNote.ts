import type { Category } from '#catalog/categories.ts';
import { formatRupiahTight } from '#core/format.ts';
import { toNumber } from '#core/money.ts';
import type { BillAmounts } from '#pos/cart/billAmounts.ts';
import type { VoucherTerms } from '#pricing/cartPricing.ts';
import { chosenCategories } from '#pricing/categoryScope.ts';

/** Why an applied voucher takes nothing off, or not off everything; null when there is nothing to say. */
export function voucherNote(
  { categoryIds, minBelanja }: VoucherTerms,
  bill: Pick<BillAmounts, 'subtotal' | 'voucherError' | 'voucherEligibleSubtotal'>,
  categories: readonly Category[],
): string | null {
  const limited = Boolean(categoryIds?.length);
  const names = chosenCategories(categoryIds ?? [], categories)
    .map((id) => categories.find((category) => category.id === id)?.name ?? 'kategori terpilih')
    .join(', ');

  if (bill.voucherError === 'minBelanja') {
    const minimum = formatRupiahTight(toNumber(minBelanja));
    return `Belanja minimum ${minimum} ${limited ? `(kategori ${names}) ` : ''}belum tercapai`;
  }
  const coversPart = limited && bill.voucherEligibleSubtotal < bill.subtotal;
  return bill.voucherError === 'category' || coversPart ? `Voucher hanya untuk kategori ${names}` : null;
}
