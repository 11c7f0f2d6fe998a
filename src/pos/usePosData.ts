import { useMemo } from 'react';
import { billAmounts } from '#pos/billAmounts.ts';
import type { CartItem } from '#pos/cart.ts';
import { bundleLine, type ChosenProduct, productLine } from '#pos/cartLines.ts';
import { type PosCartSnapshot, snapshotCart } from '#pos/cartSnapshot.ts';
import { posApi } from '#pos/posApi.ts';
import type { SaleCustomer } from '#pos/saleInputs.ts';
import { useKeptQuery } from '#pos/useKeptQuery.ts';
import { useLiveSale } from '#pos/useLiveSale.ts';
import { usePosCatalog } from '#pos/usePosCatalog.ts';
import type { CampaignTerms } from '#pricing/cartPricing.ts';
import type { LevelConfig } from '#pricing/productPricing.ts';
import { useCustomerLevels } from '#pricing/useCustomerLevels.ts';
import { useCurrentShift } from '#staff/useCurrentShift.ts';

const NO_CAMPAIGNS: CampaignTerms[] = [];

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
    queryKey: ['pos', 'pricing'],
    copyKey: 'pos-pricing',
    read: posApi.getPosPricing,
    staleTime: 60_000,
    retry: 0,
  });
  const sale = useLiveSale();
  const { cart, inputs, delivery, dispatch } = sale;

  const bill = useMemo(
    () =>
      billAmounts({
        items: cart.items,
        categoryOf: catalog.categoryOf,
        campaigns: pricing?.discounts ?? NO_CAMPAIGNS,
        autoDiscountOff: inputs.autoDiscountOff,
        discountMode: inputs.discountMode,
        discountEntry: inputs.discountEntry,
        voucher: inputs.voucher,
        storeTax: pricing?.tax,
        cashierTax: { on: inputs.taxOn, rate: inputs.taxRate },
        orderType: cart.orderType,
        deliveryCost: delivery?.shippingCost ?? 0,
      }),
    [cart.items, cart.orderType, catalog.categoryOf, pricing, inputs, delivery],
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
    /** The sale as every way of paying takes it over. */
    snapshot: (): PosCartSnapshot =>
      snapshotCart({
        cart,
        bill,
        voucherId: inputs.voucher?.id,
        preOrder: inputs.preOrder,
        delivery,
        customer: inputs.customer,
      }),
  };
}

export type PosData = ReturnType<typeof usePosData>;
