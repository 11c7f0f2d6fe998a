import { useEffect, useRef } from 'react';
import { apiSend } from '#core/api.ts';
import { useToday } from '#core/today.ts';
import type { PosCartState } from '#pos/cart/cart.ts';
import { liveSale } from '#pos/cart/liveSale.ts';
import type { LiveSaleState } from '#pos/cart/useLiveSale.ts';

/** Numbers tell their day: one that has waited overnight for the next sale would misdate it. */
const lacksNumber = ({ invoiceNo, invoiceDay = '', items }: PosCartState, today: string) =>
  !invoiceNo || (items.length === 0 && invoiceDay !== '' && invoiceDay !== today);

/** Reserves a number for each new sale; without an answer the device makes one up. */
export function useOrderNumber({ cart, dispatch, isRestored }: LiveSaleState): void {
  const isAsking = useRef(false);
  const today = useToday();

  // Also for a cart that was begun before the shop was known.
  const isWanted = isRestored && lacksNumber(cart, today);
  useEffect(() => {
    if (!isWanted || isAsking.current) return;
    isAsking.current = true;
    apiSend<{ code: string }>('POST', '/order-numbers/next', { type: 'sales' })
      .then(({ code }) => code)
      .catch(() => `INV-${String(Date.now()).slice(-6)}`)
      .then((invoiceNo) => {
        isAsking.current = false;
        // A recalled bill may have brought its own meanwhile.
        if (lacksNumber(liveSale().cart, today))
          dispatch({ type: 'SET_INVOICE_NO', invoiceNo, invoiceDay: today });
      });
  }, [isWanted, today, dispatch]);
}
