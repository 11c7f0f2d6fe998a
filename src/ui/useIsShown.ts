import { useEffect, useRef } from 'react';

/** Tells whether the component is still on the screen, for work that goes on meanwhile. */
export function useIsShown(): () => boolean {
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return () => isShown.current;
}
