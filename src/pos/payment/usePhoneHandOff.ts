import { writeTabRecord } from '#core/tabStorage.ts';
import { currentPlace } from '#offline/scope.ts';
import { handOffCart } from '#pos/payment/handedCart.ts';
import { useSaleSteps } from '#pos/payment/useSaleSteps.ts';
import { type PosShippingContext, SHIPPING_CTX_KEY } from '#pos/tabRecords.ts';
import type { PosData } from '#pos/usePosData.ts';

const PARCEL_GRAMS = 1000;

/** Whether the cashier went on from the open cart, and will look for it on the way back. */
let leftFromCart = false;

/** Whether the cashier has just come back from there to the cart. Only the first call says so. */
export function comesBackToCart(): boolean {
  const comesBack = leftFromCart;
  leftFromCart = false;
  return comesBack;
}

/** The ways from the cashier screen to the pages that go on with its cart. */
export function usePhoneHandOff(sale: PosData) {
  const { cart, inputs } = sale;
  const { goOn } = useSaleSteps();

  function leaveFor(path: string) {
    leftFromCart = true;
    goOn(path);
  }
  function handOff(path: string) {
    handOffCart(sale.snapshot());
    leaveFor(path);
  }

  return {
    handOffToPayment: () => handOff('/pos/payment'),
    handOffToCredit: () => handOff('/pos/kredit'),
    toShipping() {
      const context: PosShippingContext = {
        place: currentPlace(),
        customerId: cart.customerId ?? undefined,
        customerName: cart.customerName ?? undefined,
        customerPhone: inputs.customer?.phone ?? undefined,
        weightGram: PARCEL_GRAMS,
        invoiceNo: cart.invoiceNo,
      };
      writeTabRecord(SHIPPING_CTX_KEY, context);
      leaveFor('/pos/shipping');
    },
  };
}
