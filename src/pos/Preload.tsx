import { useEffect } from 'react';
import { PrefetchPageLinks } from 'react-router';
import { CreditSalePanel, preloadPayment } from '#pos/paymentParts.ts';

/** The first products are drawn by then, also on a slow phone. */
const WAIT_MS = 4000;

const PHONE_STEPS = ['/pos/payment', '/pos/receipt', '/pos/kredit', '/pos/shipping'];

interface PreloadProps {
  isWide: boolean | undefined;
  hasLines: boolean;
}

/**
 * Loads the scripts of what comes next before it is asked for: nothing waits for them at the counter,
 * and they are there when the network is not.
 */
export function Preload({ isWide, hasLines }: PreloadProps) {
  useEffect(() => {
    if (hasLines) preloadPayment();
    // On phones every step is a page that must open without a network.
    if (hasLines && isWide === false) CreditSalePanel.preload();
  }, [isWide, hasLines]);

  useEffect(() => {
    const timer = setTimeout(() => {
      import('#pos/PosDialogs.tsx').then(({ preloadDialogs }) => preloadDialogs()).catch(() => {});
    }, WAIT_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    isWide === false && hasLines && PHONE_STEPS.map((page) => <PrefetchPageLinks key={page} page={page} />)
  );
}
