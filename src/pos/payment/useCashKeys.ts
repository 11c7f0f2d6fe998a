import { useEffect } from 'react';
import { pressKey } from '#pos/payment/cashAmounts.ts';
import type { Checkout } from '#pos/payment/useCheckout.ts';
import { TYPES_ITSELF } from '#scanner/useTypingScanner.ts';
import { useStableCallback } from '#ui/useStableCallback.ts';

/** Lets a computer's keyboard type the cash that the customer hands over; Enter confirms the payment. */
export function useCashKeys(checkout: Checkout, isLocked: boolean): void {
  const press = useStableCallback((event: KeyboardEvent) => {
    const { key, target } = event;
    if (event.ctrlKey || event.metaKey || event.altKey || document.querySelector('[aria-modal="true"]'))
      return;
    if (target instanceof Element && target.closest(TYPES_ITSELF)) return;
    if (key === 'Enter') {
      // On a button, Enter presses that one.
      const isFree = !(target instanceof Element && target.closest('button, a'));
      if (isFree && !event.repeat && !checkout.submitting && !isLocked) checkout.submitSale();
      return;
    }
    if (!/^(\d|Backspace)$/.test(key)) return;
    (document.activeElement as HTMLElement | null)?.blur();
    checkout.setTendered((typed) => pressKey(typed, key === 'Backspace' ? '⌫' : (key as '0')));
  });

  const { isTakingCash } = checkout;
  useEffect(() => {
    if (!isTakingCash) return;
    window.addEventListener('keydown', press);
    return () => window.removeEventListener('keydown', press);
  }, [isTakingCash, press]);
}
