import { useEffect, useState } from 'react';
import { type CartItem, posCartReducer, setCustomer } from '#pos/cart/cart.ts';
import { deliveryFor, type PosCartSnapshot, snapshotCart, snapshotCustomer } from '#pos/cart/cartSnapshot.ts';
import { liveBill } from '#pos/cart/liveBill.ts';
import { changeLiveSale, liveSale } from '#pos/cart/liveSale.ts';
import type { LiveSale, SaleCustomer } from '#pos/cart/saleInputs.ts';
import { isSent } from '#pos/cart/saleRef.ts';
import { useDeliveryNotice } from '#pos/cart/useDeliveryNotice.ts';
import { storeHandedCart } from '#pos/payment/handedCart.ts';
import { readHandedSale } from '#pos/payment/phoneSale.ts';
import { useHandedOff } from '#pos/payment/useHandedOff.ts';
import { useShelf } from '#pos/useShelf.ts';
import { useStableCallback } from '#ui/useStableCallback.ts';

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
  function revise(change: (live: LiveSale) => LiveSale): PosCartSnapshot | undefined {
    if (!isOpen || liveSale().cart.items.length === 0) return undefined;
    changeLiveSale(change);
    const live = liveSale();
    return snapshotCart(live, liveBill(live, goods.categoryOf, pricing));
  }
  function keep(cart: PosCartSnapshot) {
    setCart(cart);
    if (isOpen) storeHandedCart(cart);
  }

  const takePrices = useStableCallback(() => {
    const cart = revise((live) => ({
      ...live,
      cart: posCartReducer(live.cart, { type: 'SET_PRICING', pricingOf }),
    }));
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
      const cart = revise((live) => {
        const delivery = deliveryFor(live.delivery, before?.id ?? null, customer.id);
        if (delivery !== live.delivery) tellDelivery(before?.name ?? null);
        const inputs = { ...live.inputs, customer };
        return { cart: posCartReducer(live.cart, setCustomer(customer)), inputs, delivery };
      });
      keep(cart ?? { ...sale.cart, customer: snapshotCustomer(customer) });
    },
  };
}
