import { useLayoutEffect, useRef } from 'react';

/** What closes each open overlay, and when it opened. */
const openOverlays = new Map<() => void, number>();

/** The page that a step back leads to may have opened an overlay by now: that one stays. */
function closeAll(stepBack: Event): void {
  for (const [close, openedAt] of [...openOverlays]) if (openedAt < stepBack.timeStamp) close();
}

/**
 * Ties an open overlay to one entry of the browser history, so that Back closes it instead of
 * leaving the page. An overlay closed by its own controls leaves its entry behind as spent, since
 * stepping back by script would race with a navigation; the next overlay takes that entry over.
 */
export function useBackClose(open: boolean, onClose: () => void): void {
  const latestClose = useRef(onClose);
  useLayoutEffect(() => {
    latestClose.current = onClose;
  });

  // One update runs all clean-ups before any new effect: a closing overlay hands its entry over to
  // the one that opens, wherever the two stand on the screen.
  useLayoutEffect(() => {
    if (!open) return;
    if (window.history.state?.__spent) window.history.replaceState({ __overlay: true }, '');
    else window.history.pushState({ __overlay: true }, '');

    const close = () => latestClose.current();
    openOverlays.set(close, performance.now());
    window.addEventListener('popstate', closeAll);
    return () => {
      openOverlays.delete(close);
      if (window.history.state?.__overlay) window.history.replaceState({ __spent: true }, '');
    };
  }, [open]);
}
