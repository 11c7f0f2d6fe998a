import { useRef } from 'react';
import { type Location, useLocation, useNavigate } from 'react-router';

const CASHIER = '/pos';
/** By then a step back has happened. */
const SETTLED_MS = 500;

/** How many pages back the cashier screen lies, as each page of the sale tells the next. */
interface StepState {
  steps: number;
}

const stepsOf = ({ state }: Location) => (state as StepState | null)?.steps ?? 0;

/**
 * The ways between the pages of a phone's sale. They leave nothing behind in the history: after a day
 * of sales, Back on the cashier screen still leaves it at once.
 */
export function useSaleSteps() {
  const navigate = useNavigate();
  const steps = stepsOf(useLocation());
  const hasLeft = useRef(false);

  function goBack(count: number) {
    // A second tap would go past the cashier screen.
    if (hasLeft.current) return;
    hasLeft.current = true;
    setTimeout(() => {
      hasLeft.current = false;
    }, SETTLED_MS);
    // A closed dialog leaves an entry of its own.
    const spent = window.history.state?.__spent ? 1 : 0;
    if (steps > 0) navigate(-count - spent);
    else navigate(CASHIER, { replace: true });
  }

  return {
    goOn: (path: string) => navigate(path, { state: { steps: steps + 1 } satisfies StepState }),
    /** Takes this page's place, so that Back doesn't return to it. */
    replaceBy: (path: string) => navigate(path, { replace: true, state: { steps } satisfies StepState }),
    back: () => goBack(1),
    toCashier: () => goBack(steps),
  };
}
