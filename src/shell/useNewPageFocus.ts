import { useEffect, useRef } from 'react';
import { useLocation } from 'react-router';
import { focusOn } from '#ui/focusOn.ts';

/** Within this time a page may take the focus itself. `useKeptPlace` waits a little longer. */
const GRACE_MS = 60;

/**
 * Gives the focus to the title of each new page, so that a screen reader reads it out. Otherwise it would stay
 * on the pressed link of the menu, and who can't see the new page would not hear of it.
 */
export function useNewPageFocus(): void {
  const { pathname } = useLocation();
  const last = useRef(pathname);
  useEffect(() => {
    if (last.current === pathname) return;
    last.current = pathname;
    const timer = setTimeout(() => {
      if (!document.activeElement?.matches('body, nav a, aside a')) return;
      // The top bar's own title is hidden on phones.
      const title = [...document.querySelectorAll('h1')].find((one) => one.checkVisibility?.());
      if (title) focusOn(title);
    }, GRACE_MS);
    return () => clearTimeout(timer);
  }, [pathname]);
}
