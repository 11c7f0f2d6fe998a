import { useEffect } from 'react';
import { PrefetchPageLinks } from 'react-router';
import { preloadPayment } from '#pos/PosSideColumn.tsx';

/** The first products are drawn by then, also on a slow phone. */
const WAIT_MS = 4000;

const PHONE_STEPS = ['/pos/payment', '/pos/receipt', '/pos/kredit'];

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
    if (isWide && hasLines) preloadPayment();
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
