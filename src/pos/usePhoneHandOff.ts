import { useNavigate } from 'react-router';
import {
  CART_SNAPSHOT_KEY,
  type PosShippingContext,
  SHIPPING_CTX_KEY,
  writeTabRecord,
} from '#pos/tabRecords.ts';
import type { PosData } from '#pos/usePosData.ts';

const PARCEL_GRAMS = 1000;

/** The ways from the cashier screen to the pages that go on with its cart. */
export function usePhoneHandOff({ cart, inputs, snapshot }: PosData) {
  const navigate = useNavigate();

  function handOff(path: string) {
    writeTabRecord(CART_SNAPSHOT_KEY, snapshot());
    navigate(path);
  }

  return {
    toPayment: () => handOff('/pos/payment'),
    toCredit: () => handOff('/pos/kredit'),
    toShipping() {
      const context: PosShippingContext = {
        customerId: cart.customerId ?? undefined,
        customerName: cart.customerName ?? undefined,
        customerPhone: inputs.customer?.phone ?? undefined,
        weightGram: PARCEL_GRAMS,
        invoiceNo: cart.invoiceNo,
      };
      writeTabRecord(SHIPPING_CTX_KEY, context);
      navigate('/pos/shipping');
    },
  };
}
