import { useLayoutEffect, useRef } from 'react';

/** For the box around a form's steps: each next one begins in sight. */
export function useStepTop(step: string | number) {
  const box = useRef<HTMLDivElement>(null);
  const shown = useRef(step);
  useLayoutEffect(() => {
    if (shown.current !== step) box.current!.scrollIntoView({ block: 'start' });
    shown.current = step;
  }, [step]);
  return box;
}
