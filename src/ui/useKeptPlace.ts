import { useEffect } from 'react';
import { focusOn } from '#ui/focusOn.ts';

/** Within this time a screen may put the focus somewhere better itself. */
const GRACE_MS = 100;

const canTakeFocus = (part: HTMLElement) =>
  part.isConnected &&
  !part.matches(':disabled') &&
  !part.closest('[inert]') &&
  part.checkVisibility?.() !== false;

/**
 * A press often takes its own button away: a step that is done, a row that left its list. The focus, and a
 * screen reader with it, would fall back to the top of the document. It stays in what is left around the
 * place, and returns to a button that was only disabled while it worked, or a field that rested during a save.
 */
export function useKeptPlace(): void {
  useEffect(() => {
    // What had the focus with all that lay around it, and then the same for what had it before.
    let trail: HTMLElement[] = [];
    let wasDisabled = false;
    let standIn: HTMLElement | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;

    function onFocusIn({ target }: FocusEvent) {
      if (target === standIn) return;
      standIn = undefined;
      wasDisabled = false;
      const around: HTMLElement[] = [];
      for (let part = target as HTMLElement | null; part && part !== document.body; part = part.parentElement)
        around.push(part);
      trail = [...around, ...trail.filter((part) => part.isConnected && !around.includes(part))];
    }

    function onFocusOut({ target, relatedTarget }: FocusEvent) {
      const left = target as HTMLElement;
      if (relatedTarget || left === standIn) return;
      // Once the change is through, what still stands there was left on purpose.
      queueMicrotask(() => {
        if (document.activeElement === document.body && canTakeFocus(left) && !wasDisabled) trail = [];
      });
    }

    const isLost = () => [document.body, standIn].includes(document.activeElement as HTMLElement);

    function returnFocus() {
      timer = undefined;
      const [last] = trail;
      if (!last || !isLost()) return;
      if (canTakeFocus(last)) {
        if (wasDisabled) focusOn(last);
      } else if (document.activeElement === document.body) {
        // An empty place would say nothing.
        standIn = trail.find((part) => part.textContent && canTakeFocus(part));
        if (!standIn) return;
        if (standIn.tabIndex < 0) standIn.style.outline = 'none';
        focusOn(standIn);
      }
    }

    const onPress = () => {
      wasDisabled = false;
    };

    const changes = new MutationObserver((records) => {
      // A quick answer enables it again before the browser takes the focus away.
      wasDisabled ||= records.some(
        ({ target, attributeName }) =>
          (attributeName === 'disabled' && target === trail[0]) ||
          (attributeName === 'inert' && target.contains(trail[0] ?? null)),
      );
      if (isLost() || document.activeElement?.matches(':disabled'))
        timer ??= setTimeout(returnFocus, GRACE_MS);
    });
    changes.observe(document.body, {
      subtree: true,
      childList: true,
      attributes: true,
      attributeFilter: ['disabled', 'hidden', 'inert'],
    });
    document.addEventListener('focusin', onFocusIn);
    document.addEventListener('pointerdown', onPress, true);
    document.addEventListener('focusout', onFocusOut);
    return () => {
      changes.disconnect();
      clearTimeout(timer);
      document.removeEventListener('focusin', onFocusIn);
      document.removeEventListener('pointerdown', onPress, true);
      document.removeEventListener('focusout', onFocusOut);
    };
  }, []);
}
