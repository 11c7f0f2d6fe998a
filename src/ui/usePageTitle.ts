import { useEffect } from 'react';
import { setPageTitle } from '#core/pageTitle.ts';

/** Names the browser's tab and the entry in its history after the screen. */
export function usePageTitle(title: string): void {
  useEffect(() => {
    setPageTitle(title);
    return () => setPageTitle('');
  }, [title]);
}
