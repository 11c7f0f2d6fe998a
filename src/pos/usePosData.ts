import { useCallback, useEffect, useMemo } from 'react';
import { type CartItem, setCustomer } from '#pos/cart/cart.ts';
import { bundleLine, type ChosenProduct, productLine } from '#pos/cart/cartLines.ts';
import { deliveryFor, snapshotCart } from '#pos/cart/cartSnapshot.ts';
import { liveBill } from '#pos/cart/liveBill.ts';
import { liveSale } from '#pos/cart/liveSale.ts';
import type { LiveSale, SaleCustomer } from '#pos/cart/saleInputs.ts';
import { isSent } from '#pos/cart/saleRef.ts';
import { useDeliveryNotice } from '#pos/cart/useDeliveryNotice.ts';
import { useLiveSale } from '#pos/cart/useLiveSale.ts';
import { usePosCatalog } from '#pos/products/usePosCatalog.ts';
import { useShelf } from '#pos/useShelf.ts';
import { useCurrentShift } from '#staff/useCurrentShift.ts';

/** What the cashier sells, the sale that is being rung up, and its amounts. */
export function usePosData() {
  const shelf = useShelf();
  const { levels, pricing, pricingOf } = shelf;
  const catalog = usePosCatalog(shelf);
  const shift = useCurrentShift();
  const sale = useLiveSale();
  const tellDelivery = useDeliveryNotice();
  const { cart, inputs, delivery, dispatch, isRestored } = sale;

  // Prices may come after the tap: the device's copy is old, or an answer is late.
  useEffect(() => {
    if (isRestored && !isSent()) dispatch({ type: 'SET_PRICING', pricingOf });
  }, [isRestored, dispatch, pricingOf]);

  const { categoryOf } = catalog;
  const billOf = useCallback((live: LiveSale) => liveBill(live, categoryOf, pricing), [categoryOf, pricing]);
  const bill = useMemo(() => billOf({ cart, inputs, delivery }), [billOf, cart, inputs, delivery]);

  return {
    ...sale,
    catalog,
    shift,
    levels,
    /** What is made for a later day is on no shelf yet. */
    stockOf: (line: CartItem) => (inputs.preOrder ? null : shelf.stockOf(line, cart.items)),
    bill,
    /** What another sale would come to. */
    billOf,
    addProductLine: (chosen: ChosenProduct) =>
      dispatch({ type: 'ADD_LINE', item: productLine(chosen, cart, levels) }),
    addBundle(id: string) {
      const bundle = catalog.getBundle(id);
      if (bundle) dispatch({ type: 'ADD_LINE', item: bundleLine(bundle) });
    },
    /** The customer's level prices the lines; null is a guest. */
    chooseCustomer(customer: SaleCustomer | null) {
      // The customer may be read late: the sale is taken as it is by then.
      const { cart, delivery } = liveSale();
      const booked = deliveryFor(delivery, cart.customerId, customer?.id);
      if (booked !== delivery) {
        sale.setDelivery(booked);
        tellDelivery(cart.customerName);
      }
      sale.changeInputs({ customer });
      dispatch(setCustomer(customer));
    },
    snapshot: () => snapshotCart({ cart, inputs, delivery }, bill),
  };
}

export type PosData = ReturnType<typeof usePosData>;
