import { useEffect } from 'react';

let open = 0;

/** Whether something is being filled in: whatever takes its page away would take that too. */
export const hasOpenForm = () => open > 0;

export function useOpenForm(): void {
  useEffect(() => {
    open += 1;
    return () => {
      open -= 1;
    };
  }, []);
}
