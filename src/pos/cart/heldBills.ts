import { initialsOf, PRODUCT_COLOR } from '#catalog/productLook.ts';
import { apiFetch, apiSend } from '#core/api.ts';
import type { DiscountMode } from '#pos/cart/billAmounts.ts';
import { type CartItem, EMPTY_CART, type PosCartState, posCartReducer } from '#pos/cart/cart.ts';
import { type LiveSale, NO_INPUTS, type SaleInputs } from '#pos/cart/saleInputs.ts';
import type { PosShippingResult } from '#pos/tabRecords.ts';
import type { OrderType } from '#pricing/unitPrice.ts';

type HeldItem = Pick<
  CartItem,
  'productId' | 'bundleId' | 'variantId' | 'variantLabel' | 'name' | 'qty' | 'price' | 'note'
> & { color?: string; initials?: string };

/** What else decides the sum of a bill. */
type BillChoices = Pick<SaleInputs, 'autoDiscountOff' | 'voucher' | 'taxOn' | 'taxRate' | 'preOrder'> & {
  delivery: PosShippingResult | null;
};

/** An unpaid cart that waits on the backend. */
export interface HeldBill {
  id: string;
  createdAt: string;
  code: string;
  orderType: OrderType | null;
  tableId: string | null;
  tableName: string | null;
  customerId: string | null;
  customerName: string | null;
  discountValue: string;
  discountType: DiscountMode;
  items: HeldItem[];
  /** What was to be paid when it was saved. */
  total: number | string;
  /** Absent where the backend doesn't keep them. */
  choices?: BillChoices;
  /** The reference of its sale: whichever till takes the money, and however often, it is sold once. */
  saleRef?: string;
  /** The bill that was taken up and saved again as this one. */
  replaces?: string;
}

export type HeldBillFields = Omit<HeldBill, 'id' | 'createdAt' | 'saleRef' | 'replaces'>;

export const heldBillsApi = {
  list: () => apiFetch<HeldBill[]>('/held-bills'),
  remove: (id: string) => apiSend('DELETE', `/held-bills/${encodeURIComponent(id)}`),
};

function lineIdOf({ bundleId, productId, variantId }: HeldItem): string {
  if (bundleId) return `bundle:${bundleId}`;
  if (!productId) return `custom-${Date.now()}-${Math.random().toString(36)}`;
  return variantId ? `${productId}:${variantId}` : productId;
}

/** The cart of a held bill. Its lines keep the prices that the customer was told. */
function cartOfHeldBill(bill: HeldBill): PosCartState {
  const { code, orderType, tableId, tableName, customerId, customerName } = bill;
  const empty: PosCartState = {
    ...EMPTY_CART,
    invoiceNo: code || '',
    orderType,
    tableId,
    tableName: tableId && tableName,
    customerId,
    customerName: customerId && customerName,
  };
  return bill.items.reduce((cart, held) => {
    const item: CartItem = {
      lineId: lineIdOf(held),
      productId: held.productId || '',
      bundleId: held.bundleId || undefined,
      variantId: held.variantId ?? null,
      variantLabel: held.variantLabel ?? null,
      name: held.name,
      price: held.price,
      qty: held.qty,
      note: held.note || '',
      imageUrl: null,
      color: held.color || PRODUCT_COLOR,
      initials: held.initials || initialsOf(held.name),
    };
    return posCartReducer(cart, { type: 'ADD_CUSTOM_ITEM', item });
  }, empty);
}

/** A held bill as it goes on being rung up. */
export function saleOfHeldBill(bill: HeldBill): LiveSale {
  const cart = cartOfHeldBill(bill);
  const { customerId, customerName } = cart;
  const { delivery = null, ...choices } = bill.choices ?? {};
  const inputs: SaleInputs = {
    ...NO_INPUTS,
    ...choices,
    discountEntry: bill.discountValue || '',
    discountMode: bill.discountType === 'persen' ? 'persen' : 'nominal',
    customer: customerId ? { id: customerId, name: customerName ?? '' } : null,
  };
  return { cart, inputs, delivery };
}
