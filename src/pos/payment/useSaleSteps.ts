import { useRef } from 'react';
import { useNavigate } from 'react-router';
import { entriesOfPage } from '#ui/overlays/useBackClose.ts';

const CASHIER = '/pos';
/** How long a step back may take. */
const SETTLED_MS = 500;

/** How far back in the history the cashier screen lies, as each page of the sale tells the next. */
interface StepState {
  steps: number;
}

/** From where the tab stands now. Each dialog that was closed on a page has left an entry too. */
const stepsBack = () => ((window.history.state?.usr as StepState | null)?.steps ?? 0) + entriesOfPage();

/**
 * The ways between the pages of a phone's sale. They leave nothing behind in the history: after a day
 * of sales, Back on the cashier screen still leaves it at once.
 */
export function useSaleSteps() {
  const navigate = useNavigate();
  const hasLeft = useRef(false);

  function goBack(count: number) {
    // A second tap would go past the cashier screen.
    if (hasLeft.current) return;
    hasLeft.current = true;
    setTimeout(() => {
      hasLeft.current = false;
    }, SETTLED_MS);
    if (stepsBack() > entriesOfPage()) navigate(-count);
    else navigate(CASHIER, { replace: true });
  }

  return {
    goOn: (path: string) => navigate(path, { state: { steps: stepsBack() + 1 } satisfies StepState }),
    /** Takes this page's place, so that Back doesn't return to it. */
    replaceBy: (path: string) =>
      navigate(path, { replace: true, state: { steps: stepsBack() } satisfies StepState }),
    back: () => goBack(1 + entriesOfPage()),
    toCashier: () => goBack(stepsBack()),
  };
}
