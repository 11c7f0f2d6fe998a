import { useEffect } from 'react';

function show() {
  const field = document.activeElement;
  if (field?.matches('input, textarea')) field.scrollIntoView({ block: 'center' });
}

/** A phone's keyboard takes half of the page away: the field being typed in stays above it. */
export function useFieldInSight(): void {
  useEffect(() => {
    // The page still has its old height when the window reports the new one.
    const showLater = () => requestAnimationFrame(() => requestAnimationFrame(show));
    window.addEventListener('resize', showLater);
    return () => window.removeEventListener('resize', showLater);
  }, []);
}
