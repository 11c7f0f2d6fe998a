import { useEffect, useRef } from 'react';

/** Slow enough for a scanner over Bluetooth on a busy phone. */
const LONGEST_PAUSE_MS = 300;
/** In a field no hand is as fast over a whole code. */
const LONGEST_PAUSE_IN_FIELD_MS = 60;
const SHORTEST_CODE = 3;
/** While a keyboard types amounts, only what is longer than those is a code. */
const LONGER_THAN_CASH = 8;

/** What takes the keys for itself. */
export const TYPES_ITSELF = 'input, textarea, select, [contenteditable], [aria-modal="true"]';

/** The search finds a code by itself. */
const FIELD = 'input:not([type="search"]), textarea';

type Field = HTMLInputElement | HTMLTextAreaElement;

/** The field that a key is typed into, or null where it is for something that reads keys by itself. */
function fieldOf(target: EventTarget | null): Field | null | undefined {
  if (!(target instanceof Element && target.closest(TYPES_ITSELF))) return undefined;
  return target.matches(FIELD) ? (target as Field) : null;
}

/** As if it had never been typed over. */
function restore(field: Field, value: string) {
  const type = field instanceof HTMLInputElement ? HTMLInputElement : HTMLTextAreaElement;
  Object.getOwnPropertyDescriptor(type.prototype, 'value')!.set!.call(field, value);
  field.dispatchEvent(new Event('input', { bubbles: true }));
}

interface Scanner {
  /** Gets what stood in the field, when the code was typed into one. */
  onScan: (code: string, typed?: string) => void;
  /** Only a product's code is taken out of a field: a voucher's may have been scanned into it. */
  isProduct: (code: string) => boolean;
  /** Whether a keyboard types the customer's cash now. */
  isTakingCash?: boolean;
  /** The codes are for the dialog that is open. */
  inDialog?: boolean;
}

/**
 * Reads a barcode scanner that types: its code, then Enter. The keys are taken away from the button that
 * has the focus, which would else be pressed by the Enter, and from a field that was typed in before: a
 * code that ends up as the discount would give the goods away, and one in a count would fill the shelves.
 */
export function useTypingScanner(scanner: Scanner): void {
  const latest = useRef(scanner);
  useEffect(() => {
    latest.current = scanner;
  });

  useEffect(() => {
    let code = '';
    let lastAt = 0;
    let field: Field | undefined;
    let valueBefore = '';

    function isCode() {
      const { isTakingCash, isProduct } = latest.current;
      if (code.length < SHORTEST_CODE) return false;
      if (field) return isProduct(code);
      // The shop's own labels may be as short as an amount, but that has no letters.
      return !isTakingCash || code.length >= LONGER_THAN_CASH || (/\D/.test(code) && isProduct(code));
    }

    function read(event: KeyboardEvent) {
      const into = fieldOf(event.target);
      const isForDialog = !latest.current.inDialog && document.querySelector('[aria-modal="true"]');
      if (into === null || isForDialog) {
        code = '';
        return;
      }
      const pause = into ? LONGEST_PAUSE_IN_FIELD_MS : LONGEST_PAUSE_MS;
      if (event.timeStamp - lastAt > pause || into !== field) code = '';
      lastAt = event.timeStamp;
      field = into;
      if (event.key === 'Enter') {
        if (!isCode()) return;
        event.preventDefault();
        event.stopPropagation();
        if (into) restore(into, valueBefore);
        latest.current.onScan(code, into && valueBefore);
        code = '';
      } else if (event.key.length === 1 && !event.ctrlKey && !event.metaKey && !event.altKey) {
        if (code === '' && into) valueBefore = into.value;
        code += event.key;
      }
    }
    window.addEventListener('keydown', read, true);
    return () => window.removeEventListener('keydown', read, true);
  }, []);
}
