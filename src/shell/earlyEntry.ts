import { useLayoutEffect } from 'react';

/** For the document's head. A form sent before its script is here would load the page anew, and empty. */
export const NOTE_EARLY_ENTRY =
  "oninput=onsubmit=e=>{if(e.type=='submit')e.preventDefault();e.target.dataset.early=''}";

/**
 * For the document's head, where it can use nothing of this file. On a shaky network a file of the first page may not
 * come: its form would stand there and never answer. It is asked for again until the page is live.
 */
export function fetchAgain() {
  const again = ({ type, target: part }: Event) =>
    setTimeout(() => {
      if (part instanceof HTMLLinkElement && part.rel === 'stylesheet') part.replaceWith(part.cloneNode());
      const isOfStart = part instanceof HTMLScriptElement || type === 'unhandledrejection';
      const start = document.querySelector('script[type=module]');
      // The live page notes no early entries any more.
      if (!isOfStart || !start || !window.oninput) return;
      const next = document.createElement('script');
      next.type = 'module';
      next.textContent = start.textContent;
      start.replaceWith(next);
    }, 3000);
  addEventListener('error', again, true);
  addEventListener('unhandledrejection', again);
}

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
