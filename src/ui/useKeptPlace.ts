import { useEffect } from 'react';

/** Within this time a screen may put the focus somewhere better itself. */
const GRACE_MS = 100;

const canTakeFocus = (part: HTMLElement) =>
  part.isConnected &&
  !part.matches(':disabled') &&
  !part.closest('[inert]') &&
  part.checkVisibility?.() !== false;

/**
 * A press often takes its own button away: a step that is done, a row that left its list. The focus, and with
 * it a screen reader, would fall back to the top of the document. It stays in what is left around the place.
 */
export function useKeptPlace(): void {
  useEffect(() => {
    // What had the focus with all that lay around it, and then the same for what had it before.
    let trail: HTMLElement[] = [];
    let timer: ReturnType<typeof setTimeout> | undefined;

    function note({ target }: Event) {
      const around: HTMLElement[] = [];
      for (let part = target as HTMLElement | null; part && part !== document.body; part = part.parentElement)
        around.push(part);
      trail = [...around, ...trail.filter((part) => part.isConnected && !around.includes(part))];
    }

    function returnFocus() {
      timer = undefined;
      const [last] = trail;
      // Who pressed beside everything has put the focus away on purpose.
      if (!last || document.activeElement !== document.body || canTakeFocus(last)) return;
      const place = trail.find(canTakeFocus);
      if (!place) return;
      if (!place.hasAttribute('tabindex')) {
        place.tabIndex = -1;
        place.style.outline = 'none';
        place.addEventListener('blur', () => place.removeAttribute('tabindex'), { once: true });
      }
      place.focus({ preventScroll: true });
    }

    const changes = new MutationObserver(() => {
      if (document.activeElement === document.body || document.activeElement?.matches(':disabled'))
        timer ??= setTimeout(returnFocus, GRACE_MS);
    });
    changes.observe(document.body, {
      subtree: true,
      childList: true,
      attributes: true,
      attributeFilter: ['disabled', 'hidden'],
    });
    document.addEventListener('focusin', note);
    return () => {
      changes.disconnect();
      clearTimeout(timer);
      document.removeEventListener('focusin', note);
    };
  }, []);
}
