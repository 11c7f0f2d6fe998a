import { useEffect, useState } from 'react';

const REST_MS = 1000;

/**
 * Whether a step is under way, or was just now. Another button may have come to stand under the thumb: the
 * second tap of a hurried one must not press it.
 */
export function useStillBusy(isRunning: boolean): boolean {
  const [isResting, setResting] = useState(false);
  useEffect(() => {
    if (!isRunning) return;
    setResting(true);
    return () => void setTimeout(setResting, REST_MS, false);
  }, [isRunning]);
  return isRunning || isResting;
}
