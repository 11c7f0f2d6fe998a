import { roundRupiah, toNumber } from '#core/money.ts';
import { type CartItem, sellingPrice } from '#pos/cart/cart.ts';
import { type CampaignTerms, priceCart } from '#pricing/cartDiscounts.ts';
import { type SaleAmounts, saleTotal } from '#pricing/checkoutTotals.ts';
import { type TaxChoice, taxAmountOf, taxInForce } from '#pricing/tax.ts';
import type { OrderType } from '#pricing/unitPrice.ts';
import type { VoucherError, VoucherTerms } from '#pricing/voucher.ts';

export type DiscountMode = 'nominal' | 'persen';

export interface BillInput extends TaxChoice {
  items: readonly CartItem[];
  categoryOf: (productId: string) => string | null | undefined;
  campaigns: readonly CampaignTerms[];
  autoDiscountOff: boolean;
  discountMode: DiscountMode;
  /** The manual discount as typed. */
  discountEntry: string;
  voucher: VoucherTerms | null;
  orderType: OrderType | null;
  /** The cost of the chosen delivery, which counts for deliveries only. */
  deliveryCost: number;
}

/** The amounts of a bill, all in whole rupiah. */
export interface BillAmounts extends SaleAmounts {
  campaignDiscount: number;
  /** The winning campaign, also while the cashier has switched it off. */
  campaignName: string | null;
  manualDiscount: number;
  voucherError: VoucherError | null;
  voucherEligibleSubtotal: number;
  taxOn: boolean;
  /** Percent: the rate in force, or the one that switching the tax on would use. */
  taxRate: number;
  /** What the cashier can choose from: the usual ones and the store's own. */
  taxRates: number[];
  taxPosOverride: boolean;
  total: number;
}

/** What the discount field keeps of a keystroke. The comma is the decimal sign here. */
export function cleanDiscountEntry(text: string, mode: DiscountMode): string {
  return mode === 'persen' ? text.replaceAll(',', '.').replace(/[^\d.]/g, '') : text.replace(/\D/g, '');
}

function manualDiscountOf(entry: string, mode: DiscountMode, subtotal: number): number {
  const value = Number.parseFloat(entry.replace(',', '.'));
  if (!(value > 0)) return 0;
  if (mode === 'persen') return roundRupiah((subtotal * Math.min(value, 100)) / 100);
  return Math.min(roundRupiah(value), subtotal);
}

/** Everything a bill shows and a sale sends, worked out from the cart and the cashier's choices. */
export function billAmounts(input: BillInput): BillAmounts {
  const shippingCost =
    input.orderType === 'delivery' ? Math.max(0, roundRupiah(toNumber(input.deliveryCost))) : 0;
  const lines = input.items.map((item) => ({
    productId: item.productId,
    categoryId: input.categoryOf(item.productId) ?? null,
    price: sellingPrice(item),
    qty: item.qty,
  }));
  const goods = { lines, voucher: input.voucher, shippingCost };
  const withCampaigns = priceCart({ ...goods, campaigns: input.campaigns });
  const priced = input.autoDiscountOff ? priceCart(goods) : withCampaigns;
  const { subtotal, campaignDiscount, voucherError, voucherEligibleSubtotal } = priced;

  const manualDiscount = manualDiscountOf(input.discountEntry, input.discountMode, subtotal);
  const voucherDiscount = roundRupiah(priced.voucherDiscount);
  const offTheGoods = input.voucher?.kind === 'ongkir' ? 0 : voucherDiscount;
  const discountAmount = Math.min(subtotal - offTheGoods, campaignDiscount + manualDiscount);

  const tax = taxInForce(input, subtotal);
  const taxAmount = tax.taxOn ? taxAmountOf(subtotal - discountAmount, tax.taxRate, tax.taxIncluded) : 0;
  const sale = {
    subtotal,
    discountAmount,
    voucherDiscount,
    taxAmount,
    taxIncluded: tax.taxIncluded,
    shippingCost,
  };
  return {
    ...sale,
    ...tax,
    campaignDiscount,
    campaignName: withCampaigns.campaign?.name ?? null,
    manualDiscount,
    voucherError,
    voucherEligibleSubtotal,
    total: saleTotal(sale),
  };
}
