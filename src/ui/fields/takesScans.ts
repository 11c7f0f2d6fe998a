import type { KeyboardEvent } from 'react';

/** For an input that takes codes: a scanner ends each with Enter, which would save a half-filled form. */
export const takesScans = {
  onKeyDown(event: KeyboardEvent) {
    if (event.key === 'Enter') event.preventDefault();
  },
};
