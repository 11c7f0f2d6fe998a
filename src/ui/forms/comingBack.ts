import { useState } from 'react';
import { useLocation, useNavigationType } from 'react-router';
import { isUnder } from '#core/publicPaths.ts';

let pageBefore = '';

/** The frame tells which page stands now, once it is drawn. */
export function notePage(path: string): void {
  pageBefore = path;
}

/**
 * Whether the user comes back to this page: by Back, or from a page below it such as the form of a
 * record. Then the page stands as it was left.
 */
export function useComesBack(): boolean {
  const { pathname } = useLocation();
  const isBack = useNavigationType() === 'POP';
  const comesBack = isBack || isUnder(pageBefore, pathname);
  // What the page was opened with holds until another one opens.
  const [opened, setOpened] = useState({ pathname, comesBack });
  if (opened.pathname === pathname) return opened.comesBack;
  setOpened({ pathname, comesBack });
  return comesBack;
}
