import { useEffect } from 'react';
import { setPageTitle } from '#core/pageTitle.ts';

/** Names the browser's tab and the entry in its history after the screen; a whole title says the app's name itself. */
export function usePageTitle(title: string, isWhole?: boolean): void {
  useEffect(() => {
    setPageTitle(title, isWhole);
    return () => setPageTitle('');
  }, [title, isWhole]);
}
