import { todayLocal } from '#core/dates.ts';
import { type BillAmounts, billAmounts } from '#pos/cart/billAmounts.ts';
import type { PosCartState } from '#pos/cart/cart.ts';
import { type DeliveryBooking, type PosCartSnapshot, snapshotCart } from '#pos/cart/cartSnapshot.ts';
import type { SaleInputs } from '#pos/cart/saleInputs.ts';
import type { PosPricing } from '#pos/posApi.ts';
import type { CampaignTerms } from '#pricing/cartPricing.ts';

/** Those in force today: the device's copy may be from yesterday. */
function campaignsOf(pricing: PosPricing | undefined): CampaignTerms[] {
  const today = todayLocal();
  return (pricing?.discounts ?? []).filter(
    ({ startDate, endDate }) =>
      (!startDate || startDate.slice(0, 10) <= today) && (!endDate || endDate.slice(0, 10) >= today),
  );
}

/** The sale that is being rung up: the cart and all that was chosen beside it. */
export interface RungUp {
  cart: PosCartState;
  inputs: SaleInputs;
  delivery: DeliveryBooking | null;
}

export function liveBill(
  { cart, inputs, delivery }: RungUp,
  categoryOf: (productId: string) => string | null | undefined,
  pricing: PosPricing | undefined,
): BillAmounts {
  return billAmounts({
    items: cart.items,
    categoryOf,
    campaigns: campaignsOf(pricing),
    autoDiscountOff: inputs.autoDiscountOff,
    discountMode: inputs.discountMode,
    discountEntry: inputs.discountEntry,
    voucher: inputs.voucher,
    storeTax: pricing?.tax,
    cashierTax: { on: inputs.taxOn, rate: inputs.taxRate },
    orderType: cart.orderType,
    deliveryCost: delivery?.shippingCost ?? 0,
  });
}

/** The sale as every way of paying takes it over. */
export function liveSnapshot({ cart, inputs, delivery }: RungUp, bill: BillAmounts): PosCartSnapshot {
  return snapshotCart({
    cart,
    bill,
    voucherId: inputs.voucher?.id,
    preOrder: inputs.preOrder,
    delivery,
    customer: inputs.customer,
  });
}
