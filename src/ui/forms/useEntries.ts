import { type RefObject, useRef } from 'react';

const ENTRIES =
  'input:not([type=search]), select, textarea, [role=switch], [aria-pressed], [aria-expanded], img, li:not(:has(input))';

/** What stands in a form, as the user sees it. */
function entriesIn(form: HTMLElement): string {
  const values = [...form.querySelectorAll(ENTRIES)].map((part) => {
    if (part instanceof HTMLInputElement && /checkbox|radio/.test(part.type)) return part.checked;
    if (part.matches('input, select, textarea')) return (part as HTMLInputElement).value;
    const state = ['aria-checked', 'aria-pressed', 'src'].map((name) => part.getAttribute(name));
    return state.find((value) => value !== null) ?? part.textContent;
  });
  return values.join('\n');
}

/** Knows whether the user has changed anything in a form: its entries are noted at the first touch. */
export function useEntries(form: RefObject<HTMLElement | null>) {
  const first = useRef<string>(undefined);
  const note = () => {
    if (form.current) first.current ??= entriesIn(form.current);
  };
  return {
    isChanged: () =>
      first.current !== undefined && form.current !== null && entriesIn(form.current) !== first.current,
    /** All that stands there counts as changed. */
    markChanged: () => {
      first.current = '';
    },
    /** What stands there now counts as unchanged. */
    forget: () => {
      first.current = undefined;
    },
    /** For the form. */
    noting: { onPointerDownCapture: note, onKeyDownCapture: note, onFocusCapture: note },
  };
}
