import { useEffect, useState } from 'react';
import type { PrintStatus } from '#printing/PrinterStatusCard.tsx';

const SHOWN_MS = 3000;

/** How the last test print went, for as long as it is news. */
export function usePrintStatus() {
  const [status, setStatus] = useState<PrintStatus>('idle');

  useEffect(() => {
    if (status !== 'success' && status !== 'error') return;
    const timer = setTimeout(() => setStatus('idle'), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [status]);

  return [status, setStatus] as const;
}
