import { useEffect } from 'react';
import { isLeaving } from '#core/leaveFor.ts';
import { useOpenForm } from '#ui/forms/openForms.ts';

/** Has the browser ask before a reload, or the closing of the tab, loses something; returns how to end that. */
export function askBeforeUnload(wouldLose: () => boolean): () => void {
  const ask = (event: BeforeUnloadEvent) => {
    if (isLeaving() || !wouldLose()) return;
    event.preventDefault();
    // Browsers of before 2023 ask only then.
    event.returnValue = true;
  };
  addEventListener('beforeunload', ask);
  return () => removeEventListener('beforeunload', ask);
}

/** Asks before what was typed is lost. */
export function useUnloadQuestion(isChanged: () => boolean): void {
  useOpenForm();
  useEffect(() => askBeforeUnload(isChanged));
}
