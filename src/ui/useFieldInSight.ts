import { useEffect } from 'react';

function show() {
  const field = document.activeElement;
  if (field?.matches('input, textarea')) field.scrollIntoView({ block: 'center' });
}

/** The keyboard of a phone or tablet takes half of the page away: the field being typed in stays above it. */
export function useFieldInSight(): void {
  useEffect(() => {
    // The window tells of its new height before the page has it.
    const page = new ResizeObserver(show);
    page.observe(document.body);
    return () => page.disconnect();
  }, []);
}
