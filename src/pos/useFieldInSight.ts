import { useEffect } from 'react';

/** A phone's keyboard takes half of the page away: the field being typed in stays above it. */
export function useFieldInSight(): void {
  useEffect(() => {
    function show() {
      const field = document.activeElement;
      if (field?.matches('input, textarea')) field.scrollIntoView({ block: 'center' });
    }
    window.addEventListener('resize', show);
    return () => window.removeEventListener('resize', show);
  }, []);
}
