import { useEffect, useRef } from 'react';
import { apiSend } from '#core/api.ts';
import { liveSale } from '#pos/cart/liveSale.ts';
import type { LiveSaleState } from '#pos/cart/useLiveSale.ts';

/** Reserves a number for each new sale; without an answer the device makes one up. */
export function useOrderNumber({ cart, dispatch, isRestored }: LiveSaleState): void {
  const isAsking = useRef(false);

  // Also for a cart that was begun before the shop was known.
  const isWanted = isRestored && !cart.invoiceNo;
  useEffect(() => {
    if (!isWanted || isAsking.current) return;
    isAsking.current = true;
    apiSend<{ code: string }>('POST', '/order-numbers/next', { type: 'sales' })
      .then(({ code }) => code)
      .catch(() => `INV-${String(Date.now()).slice(-6)}`)
      .then((invoiceNo) => {
        isAsking.current = false;
        // A recalled bill may have brought its own meanwhile.
        if (!liveSale().cart.invoiceNo) dispatch({ type: 'SET_INVOICE_NO', invoiceNo });
      });
  }, [isWanted, dispatch]);
}
