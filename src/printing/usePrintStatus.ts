import { useEffect, useState } from 'react';
import type { PrintStatus } from '#printing/PrinterStatusCard.tsx';

const SHOWN_MS = 3000;

/** The state of the test print; a success shows for a moment. */
export function usePrintStatus() {
  const [status, setStatus] = useState<PrintStatus>('idle');

  useEffect(() => {
    if (status !== 'success') return;
    const timer = setTimeout(() => setStatus('idle'), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [status]);

  return [status, setStatus] as const;
}
