import { useEffect, useState } from 'react';
import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';
import { type CartItem, type PosCartAction, posCartReducer, setCustomer } from '#pos/cart/cart.ts';
import {
  type DeliveryBooking,
  deliveryFor,
  type PosCartSnapshot,
  snapshotCustomer,
} from '#pos/cart/cartSnapshot.ts';
import { liveBill, liveSnapshot } from '#pos/cart/liveBill.ts';
import { isSent, readLiveSale, writeLiveSale } from '#pos/cart/liveCart.ts';
import type { SaleCustomer } from '#pos/cart/saleInputs.ts';
import { useDeliveryNotice } from '#pos/cart/useDeliveryNotice.ts';
import { storeHandedCart } from '#pos/payment/handedCart.ts';
import { readHandedSale } from '#pos/payment/phoneSale.ts';
import { useHandedOff } from '#pos/payment/useHandedOff.ts';
import { SHIPPING_RESULT_KEY } from '#pos/tabRecords.ts';
import { useShelf } from '#pos/useShelf.ts';
import { useStableCallback } from '#pos/useStableCallback.ts';

const readDelivery = () => readTabRecord<DeliveryBooking>(SHIPPING_RESULT_KEY) ?? null;

/**
 * The sale that the cashier screen handed over to a page. What would change its amounts there changes
 * them here too, and is still so when the cashier goes back: prices that arrive, another customer.
 */
export function useHandedSale() {
  const handed = useHandedOff(readHandedSale);
  const [changed, setCart] = useState<PosCartSnapshot>();
  const { goods, pricing, pricingOf, stockOf } = useShelf();
  const tellDelivery = useDeliveryNotice();
  const sale = handed && { ...handed, cart: changed ?? handed.cart };
  const isOpen = sale?.state === 'open';

  /** Changes the sale behind the page; gives the cart as the cashier screen would now hand it over. */
  function revise(action: PosCartAction, delivery: DeliveryBooking | null, customer?: SaleCustomer) {
    const live = isOpen ? readLiveSale() : undefined;
    if (!live) return undefined;
    const cart = posCartReducer(live.cart, action);
    const next = { cart, inputs: customer ? { ...live.inputs, customer } : live.inputs, delivery };
    writeLiveSale(next);
    return liveSnapshot(next, liveBill(next, goods.categoryOf, pricing));
  }
  function keep(cart: PosCartSnapshot) {
    setCart(cart);
    if (isOpen) storeHandedCart(cart);
  }

  const takePrices = useStableCallback(() => {
    const cart = revise({ type: 'SET_PRICING', pricingOf }, readDelivery());
    // The customer's record and the down payment are this page's own.
    if (cart && sale) keep({ ...cart, customer: sale.cart.customer, dpPayment: sale.cart.dpPayment });
  });
  const hasPrices = pricing !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: prices and campaigns that arrive count
  useEffect(() => {
    if (isOpen && hasPrices && !isSent()) takePrices();
  }, [isOpen, hasPrices, pricing, pricingOf, takePrices]);

  return {
    sale,
    stockOf: (line: CartItem) => (sale && !sale.cart.poReadyDate ? stockOf(line, sale.cart.items) : null),
    /** As on the cashier screen, a member's level may change the prices. */
    chooseCustomer(customer: SaleCustomer) {
      if (!sale) return;
      const before = sale.cart.customer;
      const booked = readDelivery();
      const delivery = deliveryFor(booked, before?.id ?? null, customer.id);
      if (isOpen && delivery !== booked) {
        writeTabRecord(SHIPPING_RESULT_KEY);
        tellDelivery(before?.name ?? null);
      }
      const cart = revise(setCustomer(customer), delivery, customer);
      keep(cart ?? { ...sale.cart, customer: snapshotCustomer(customer) });
    },
  };
}
