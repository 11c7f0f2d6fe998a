import { exactAmount, lineAmount, toNumber } from '#core/money.ts';
import { taxAmountOf } from '#pricing/tax.ts';

export interface SaleAmounts {
  subtotal: number;
  discountAmount: number;
  voucherDiscount: number;
  taxAmount: number;
  taxIncluded: boolean;
  shippingCost: number;
}

/** What a sale comes to. The backend works its total out of the same amounts. */
export function saleTotal(sale: SaleAmounts): number {
  const addedTax = sale.taxIncluded ? 0 : sale.taxAmount;
  return exactAmount(
    sale.subtotal - sale.discountAmount - sale.voucherDiscount + addedTax + sale.shippingCost,
  );
}

interface CheckoutLine {
  price: number;
  qty: number;
  /** Rupiah off each unit. */
  discount?: number | null;
}

export interface CheckoutInput<Line extends CheckoutLine = CheckoutLine> {
  items: readonly Line[];
  discountAmount?: number;
  clientTax?: { taxAmount?: number | null; taxRate?: number | null; taxIncluded?: boolean | null };
  storeTax?: {
    taxEnabled?: boolean | null;
    taxRate?: number | string | null;
    taxIncluded?: boolean | null;
    taxPosOverride?: boolean | null;
  };
  shippingCost?: number | string | null;
  voucherDiscount?: number | string | null;
  amountPaid?: number;
}

export interface CheckoutTotals<Line extends CheckoutLine = CheckoutLine> extends SaleAmounts {
  items: (Line & { discount: number; subtotal: number })[];
  taxRate: number | null;
  total: number;
  amountPaid: number;
  /** Negative when the payment falls short. */
  change: number;
  remaining: number;
  /** The part of the total that this payment settles. */
  cashIn: number;
}

function checkoutTax({ clientTax, storeTax }: CheckoutInput, base: number) {
  if (!storeTax || storeTax.taxPosOverride === true)
    return {
      taxAmount: toNumber(clientTax?.taxAmount),
      taxRate: clientTax?.taxRate || null,
      taxIncluded: clientTax?.taxIncluded === true,
    };
  const rate = storeTax.taxEnabled ? toNumber(storeTax.taxRate) : 0;
  const taxIncluded = storeTax.taxIncluded === true;
  return { taxAmount: taxAmountOf(base, rate, taxIncluded), taxRate: rate > 0 ? rate : null, taxIncluded };
}

export function computeCheckoutTotals<Line extends CheckoutLine>(
  input: CheckoutInput<Line>,
): CheckoutTotals<Line> {
  const items = input.items.map((item) => {
    const discount = toNumber(item.discount);
    return { ...item, discount, subtotal: lineAmount(toNumber(item.price) - discount, item.qty) };
  });
  const subtotal = exactAmount(items.reduce((sum, item) => sum + item.subtotal, 0));
  const discountAmount = toNumber(input.discountAmount);
  const sale = {
    subtotal,
    discountAmount,
    voucherDiscount: toNumber(input.voucherDiscount),
    shippingCost: toNumber(input.shippingCost),
    ...checkoutTax(input, Math.max(0, subtotal - discountAmount)),
  };
  const total = saleTotal(sale);
  const amountPaid = toNumber(input.amountPaid);
  const remaining = Math.max(0, exactAmount(total - amountPaid));
  return {
    items,
    ...sale,
    total,
    amountPaid,
    change: exactAmount(amountPaid - total),
    remaining,
    cashIn: exactAmount(total - remaining),
  };
}
