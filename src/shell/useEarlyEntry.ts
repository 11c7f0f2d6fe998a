import { useLayoutEffect } from 'react';

/** A chosen file can't be entered again. */
const WRITTEN = 'input[data-early]:not([type=file]), textarea[data-early]';

type Early = [field: HTMLInputElement, text: string, ticked: boolean];

/** React takes a change for news only when the field held something else before. */
function enterAgain([field, text, ticked]: Early) {
  if (ticked !== field.defaultChecked) {
    field.checked = !ticked;
    field.click();
  } else {
    field.value = '';
    Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field), 'value')!.set!.call(field, text);
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }
}

/**
 * On a slow phone people fill a prerendered form in, and send it, before its script is here. The form
 * itself begins empty, so it is told what was entered.
 */
export function useEarlyEntry(): void {
  useLayoutEffect(() => {
    window.oninput = window.onsubmit = null;
    const fields = document.querySelectorAll<HTMLInputElement>(WRITTEN);
    const early = Array.from(fields, (field): Early => [field, field.value, field.checked]);
    setTimeout(() => {
      early.forEach(enterAgain);
      document.querySelector<HTMLFormElement>('form[data-early]')?.requestSubmit();
    });
  }, []);
}
