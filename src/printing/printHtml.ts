const LONGEST_IMAGE_WAIT_MS = 3000;
const FRAME_LIFE_MS = 60_000;

/** A logo still on its way would be missing on paper; one that never comes must not hold it up. */
function imagesSettled(page: Document): Promise<unknown> {
  const images = [...page.images].map((image) => image.decode().catch(() => {}));
  return Promise.race([
    Promise.all(images),
    new Promise((resolve) => setTimeout(resolve, LONGEST_IMAGE_WAIT_MS)),
  ]);
}

/** Prints a complete HTML document from a hidden frame; the browser asks the user for the printer. */
export function printHtmlViaIframe(html: string): void {
  if (typeof document === 'undefined') return;
  const frame = document.createElement('iframe');
  frame.setAttribute('aria-hidden', 'true');
  frame.style.cssText = 'position:fixed;right:0;bottom:0;width:0;height:0;border:0';
  document.body.append(frame);
  const view = frame.contentWindow;
  if (!view?.document) {
    frame.remove();
    return;
  }
  view.document.open();
  view.document.write(html);
  view.document.close();
  const before = document.activeElement;
  view.addEventListener('afterprint', () => {
    const tookFocus = document.activeElement === frame;
    frame.remove();
    if (tookFocus && before instanceof HTMLElement) before.focus({ preventScroll: true });
  });
  setTimeout(() => frame.remove(), FRAME_LIFE_MS);
  imagesSettled(view.document).then(() => {
    try {
      view.focus();
      view.print();
    } catch {
      // A browser that refuses its print dialog has told the user why.
    }
  });
}
