import { useLayoutEffect, useRef } from 'react';

/** Closes an overlay. One that asks first answers "stays", and what lies under it stays with it. */
export type Close = () => unknown;

/** What closes each open overlay, when it opened, and whether it is a part of the page. */
const openOverlays = new Map<Close, { openedAt: number; isPane: boolean }>();

/** The page that a step back leads to may have opened an overlay by now: that one stays. */
function closeAll(stepBack: Event): void {
  const toClose = [...openOverlays].filter(([, { openedAt }]) => openedAt < stepBack.timeStamp).reverse();
  for (const [at, [close, { isPane }]] of toClose.entries())
    if ((isPane && at > 0) || close() === 'stays') break;
  // One that asked first may be open still: the next step back must find an entry again.
  setTimeout(() => {
    if (openOverlays.size > 0 && !window.history.state?.__overlay) addEntry();
  });
}

/** `idx` is the router's own count of entries, which it needs to hold a step back. */
function addEntry() {
  const state = overlayState(true, entriesOfPage() + 1);
  window.history.pushState({ ...state, idx: state.idx + 1 }, '');
}

/** How many entries of the browser history the overlays of this page have left behind it. */
export function entriesOfPage(): number {
  return window.history.state?.__entries ?? 0;
}

/** The router's own part of the state stays: it must know the page when a step back leads here. */
function overlayState(isOpen: boolean, entries: number) {
  const { __overlay, __spent, ...page } = window.history.state ?? {};
  return { ...page, ...(isOpen ? { __overlay: true } : { __spent: true }), __entries: entries };
}

/**
 * Ties an open overlay to one entry of the browser history, so that Back closes it instead of
 * leaving the page. An overlay closed by its own controls leaves its entry behind as spent, since
 * stepping back by script would race with a navigation; the next overlay takes that entry over.
 * A pane that a phone shows in place of the page stays when the step has closed something above it.
 */
export function useBackClose(open: boolean, onClose: Close, { isPane = false } = {}): void {
  const latestClose = useRef(onClose);
  useLayoutEffect(() => {
    latestClose.current = onClose;
  });

  // One update runs all clean-ups before any new effect: a closing overlay hands its entry over to
  // the one that opens, wherever the two stand on the screen.
  useLayoutEffect(() => {
    if (!open) return;
    // An overlay that a reload or a change of the page took away has left its entry as well.
    const { __spent, __overlay } = window.history.state ?? {};
    if (__spent || (__overlay && openOverlays.size === 0))
      window.history.replaceState(overlayState(true, entriesOfPage()), '');
    else addEntry();

    const close = () => latestClose.current();
    openOverlays.set(close, { openedAt: performance.now(), isPane });
    window.addEventListener('popstate', closeAll);
    return () => {
      openOverlays.delete(close);
      if (window.history.state?.__overlay)
        window.history.replaceState(overlayState(false, entriesOfPage()), '');
    };
  }, [open, isPane]);
}
