import { useMemo } from 'react';
import { useCustomerLevels } from '#customers/useCustomerLevels.ts';
import { useKeptQuery } from '#offline/useKeptQuery.ts';
import type { CartItem } from '#pos/cart/cart.ts';
import { bundleLine, type ChosenProduct, productLine } from '#pos/cart/cartLines.ts';
import { liveBill, liveSnapshot } from '#pos/cart/liveBill.ts';
import type { SaleCustomer } from '#pos/cart/saleInputs.ts';
import { useLiveSale } from '#pos/cart/useLiveSale.ts';
import { POS_KEYS, posApi } from '#pos/posApi.ts';
import { usePosCatalog } from '#pos/products/usePosCatalog.ts';
import type { LevelConfig } from '#pricing/productPricing.ts';
import { useCurrentShift } from '#staff/useCurrentShift.ts';

/** The levels whose member prices follow from the margin. */
function useLevelConfigs(): LevelConfig[] {
  const { levels } = useCustomerLevels();
  return useMemo(() => levels.filter(({ marginDiscountPct }) => marginDiscountPct !== null), [levels]);
}

/** What the cashier sells, the sale that is being rung up, and its amounts. */
export function usePosData() {
  const catalog = usePosCatalog();
  const shift = useCurrentShift();
  const levels = useLevelConfigs();
  const { data: pricing } = useKeptQuery({
    queryKey: POS_KEYS.pricing,
    copyKey: 'pos-pricing',
    read: posApi.getPosPricing,
    staleTime: 60_000,
    retry: 0,
  });
  const sale = useLiveSale();
  const { cart, inputs, delivery, dispatch } = sale;

  const bill = useMemo(
    () => liveBill({ cart, inputs, delivery }, catalog.categoryOf, pricing),
    [cart, inputs, delivery, catalog.categoryOf, pricing],
  );

  return {
    ...sale,
    catalog,
    shift,
    levels,
    bill,
    addLine: (item: CartItem) => dispatch({ type: 'ADD_LINE', item }),
    addProduct: (chosen: ChosenProduct) =>
      dispatch({ type: 'ADD_LINE', item: productLine(chosen, cart, levels) }),
    addBundle(id: string) {
      const bundle = catalog.getBundle(id);
      if (bundle) dispatch({ type: 'ADD_LINE', item: bundleLine(bundle) });
    },
    /** The customer's level prices the lines; null is a guest. */
    chooseCustomer(customer: SaleCustomer | null) {
      sale.changeInputs({ customer });
      dispatch({
        type: 'SET_CUSTOMER',
        customerId: customer?.id ?? null,
        customerName: customer?.name ?? null,
        customerLevelId: customer?.levelId ?? null,
      });
    },
    snapshot: () => liveSnapshot({ cart, inputs, delivery }, bill),
  };
}

export type PosData = ReturnType<typeof usePosData>;
