import { addDays, todayLocal } from '#core/dates.ts';
import type { DiscountMode } from '#pos/cart/billAmounts.ts';
import type { PosCartState } from '#pos/cart/cart.ts';
import type { PosShippingResult } from '#pos/tabRecords.ts';
import type { Voucher } from '#promotions/vouchers.ts';

/** A customer's record, as far as a sale needs it. */
export interface SaleCustomer {
  id: string;
  name: string;
  phone?: string | null;
  address?: string | null;
  levelId?: string | null;
  /** What the customer owes already. */
  outstandingBalance?: number | null;
}

export interface PreOrder {
  orderDate: string;
  readyDate: string;
}

/** What the cashier chose for one sale, beside the cart. */
export interface SaleInputs {
  discountMode: DiscountMode;
  discountEntry: string;
  autoDiscountOff: boolean;
  voucher: Voucher | null;
  /** Null is the store's own tax. */
  taxOn: boolean | null;
  taxRate: number | null;
  preOrder: PreOrder | null;
  /** The full record behind the cart's customer. */
  customer: SaleCustomer | null;
}

/** The sale that is being rung up: the cart and all that was chosen beside it. */
export interface LiveSale {
  cart: PosCartState;
  inputs: SaleInputs;
  delivery: PosShippingResult | null;
}

export const NO_INPUTS: SaleInputs = {
  discountMode: 'nominal',
  discountEntry: '',
  autoDiscountOff: false,
  voucher: null,
  taxOn: null,
  taxRate: null,
  preOrder: null,
  customer: null,
};

export function newPreOrder(): PreOrder {
  const today = todayLocal();
  return { orderDate: today, readyDate: addDays(today, 1) };
}
