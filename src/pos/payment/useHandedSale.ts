import { useEffect, useState } from 'react';
import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';
import { posCartReducer } from '#pos/cart/cart.ts';
import { type DeliveryBooking, deliveryFor, type PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { liveBill, liveSnapshot } from '#pos/cart/liveBill.ts';
import { isSent, type LiveSale, readLiveSale, writeLiveSale } from '#pos/cart/liveCart.ts';
import type { SaleCustomer } from '#pos/cart/saleInputs.ts';
import { useDeliveryNotice } from '#pos/cart/useDeliveryNotice.ts';
import { storeHandedCart } from '#pos/payment/handedCart.ts';
import { readHandedSale } from '#pos/payment/phoneSale.ts';
import { useHandedOff } from '#pos/payment/useHandedOff.ts';
import { SHIPPING_RESULT_KEY } from '#pos/tabRecords.ts';
import { useShelf } from '#pos/useShelf.ts';
import { useStableCallback } from '#pos/useStableCallback.ts';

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
  function revise(change: (live: LiveSale) => LiveSale, delivery: DeliveryBooking | null) {
    const live = readLiveSale();
    if (!live) return undefined;
    const next = { ...change(live), delivery };
    writeLiveSale(next);
    return liveSnapshot(next, liveBill(next, goods.categoryOf, pricing));
  }
  function keep(cart: PosCartSnapshot) {
    setCart(cart);
    if (isOpen) storeHandedCart(cart);
  }
  const bookedDelivery = () => readTabRecord<DeliveryBooking>(SHIPPING_RESULT_KEY) ?? null;

  const takePrices = useStableCallback(() => {
    const action = { type: 'SET_PRICING', pricingOf } as const;
    const cart = revise((live) => ({ ...live, cart: posCartReducer(live.cart, action) }), bookedDelivery());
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
    stockOf,
    /** As on the cashier screen, a member's level may change the prices. */
    chooseCustomer(customer: SaleCustomer) {
      if (!sale) return;
      const { id, name, phone, address, outstandingBalance, levelId = null } = customer;
      const booked = bookedDelivery();
      const delivery = deliveryFor(booked, sale.cart.customer?.id ?? null, id);
      if (isOpen && delivery !== booked) {
        writeTabRecord(SHIPPING_RESULT_KEY);
        tellDelivery(sale.cart.customer?.name ?? null);
      }
      const action = {
        type: 'SET_CUSTOMER',
        customerId: id,
        customerName: name,
        customerLevelId: levelId,
      } as const;
      const cart = isOpen
        ? revise(
            (live) => ({
              cart: posCartReducer(live.cart, action),
              inputs: { ...live.inputs, customer },
            }),
            delivery,
          )
        : undefined;
      const debtor = {
        id,
        name,
        phone: phone ?? undefined,
        address: address ?? undefined,
        outstandingBalance: outstandingBalance ?? undefined,
      };
      keep(cart ?? { ...sale.cart, customer: debtor });
    },
  };
}
