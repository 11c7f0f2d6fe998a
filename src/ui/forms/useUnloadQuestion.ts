import { useEffect } from 'react';
import { isLeaving } from '#core/leaveFor.ts';
import { useOpenForm } from '#ui/forms/openForms.ts';

/** Has the browser ask before a reload, or the closing of the tab, loses what was typed. */
export function useUnloadQuestion(isChanged: () => boolean): void {
  useOpenForm();
  useEffect(() => {
    const ask = (event: BeforeUnloadEvent) => {
      if (isLeaving() || !isChanged()) return;
      event.preventDefault();
      // Browsers of before 2023 ask only then.
      event.returnValue = true;
    };
    addEventListener('beforeunload', ask);
    return () => removeEventListener('beforeunload', ask);
  });
}
