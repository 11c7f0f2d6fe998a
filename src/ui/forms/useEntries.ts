import { type RefObject, useRef } from 'react';

const ENTRIES =
  'input:not([type=search]), select, textarea, [role=switch], [aria-pressed], [aria-expanded], img, li:not(:has(input))';

/** What stands in a form, as the user sees it, but for the parts that save each change at once. */
function entriesIn(form: HTMLElement): string {
  const parts = [...form.querySelectorAll(ENTRIES)].filter((part) => !part.closest('[data-saved]'));
  const values = parts.map((part) => {
    // A list of them may come late: only what is ticked counts, by its label.
    if (part instanceof HTMLInputElement && /checkbox|radio/.test(part.type))
      return part.checked && part.labels?.[0]?.textContent;
    if (part.matches('input, select, textarea')) return (part as HTMLInputElement).value;
    const state = ['aria-checked', 'aria-pressed', 'src'].map((name) => part.getAttribute(name));
    return state.find((value) => value !== null) ?? part.textContent;
  });
  return values.filter((value) => value !== false).join('\n');
}

/**
 * Knows whether the user has changed anything in a form. Its entries are noted anew until the first press or
 * key: a page may take the focus or be scrolled before all its parts are there.
 */
export function useEntries(form: RefObject<HTMLElement | null>) {
  const first = useRef('');
  const isUsed = useRef(false);
  const note = () => {
    if (form.current && !isUsed.current) first.current = entriesIn(form.current);
  };
  const use = () => {
    isUsed.current = true;
  };
  return {
    isChanged: () => isUsed.current && form.current !== null && entriesIn(form.current) !== first.current,
    /** All that stands there counts as changed. */
    markChanged: () => {
      first.current = '';
      use();
    },
    /** What stands there now counts as unchanged. */
    forget: () => {
      isUsed.current = false;
    },
    /** Props of the form element. */
    listeners: {
      onFocusCapture: note,
      onPointerDownCapture: note,
      // A finger that scrolls is never lifted for the page.
      onPointerUpCapture: use,
      // Filled in by the browser or by voice.
      onInputCapture: use,
      onKeyDownCapture() {
        note();
        use();
      },
    },
  };
}
