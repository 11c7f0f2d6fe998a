import { useEffect, useRef } from 'react';

/** Slow enough for a scanner over Bluetooth on a busy phone. */
const LONGEST_PAUSE_MS = 300;
const SHORTEST_CODE = 3;
/** While a keyboard types amounts, only what is longer than those is a code. */
const LONGER_THAN_CASH = 8;

/** What takes the keys for itself. */
export const TYPES_ITSELF = 'input, textarea, select, [contenteditable], [role="dialog"]';

/**
 * Reads a barcode scanner that types, while no field has the focus: its code, then Enter. The keys
 * are taken away from the button that has the focus, which would else be pressed by the Enter.
 */
export function useTypingScanner(onScan: (code: string) => void, isTakingCash: boolean): void {
  const latest = useRef({ onScan, isTakingCash });
  useEffect(() => {
    latest.current = { onScan, isTakingCash };
  });

  useEffect(() => {
    let code = '';
    let lastAt = 0;
    const read = (event: KeyboardEvent) => {
      const isElsewhere = event.target instanceof Element && event.target.closest(TYPES_ITSELF);
      if (isElsewhere || document.querySelector('[aria-modal="true"]')) {
        code = '';
        return;
      }
      if (event.timeStamp - lastAt > LONGEST_PAUSE_MS) code = '';
      lastAt = event.timeStamp;
      if (event.key === 'Enter') {
        if (code.length < (latest.current.isTakingCash ? LONGER_THAN_CASH : SHORTEST_CODE)) return;
        event.preventDefault();
        event.stopPropagation();
        latest.current.onScan(code);
        code = '';
      } else if (event.key.length === 1 && !event.ctrlKey && !event.metaKey && !event.altKey) {
        code += event.key;
      }
    };
    window.addEventListener('keydown', read, true);
    return () => window.removeEventListener('keydown', read, true);
  }, []);
}
