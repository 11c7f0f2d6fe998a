import type { KeyboardEvent } from 'react';

/**
 * For an input that takes codes: a scanner ends each with Enter, which would save a half-filled form. The next
 * code takes the place of the last.
 */
export const takesScans = {
  onKeyDown(event: KeyboardEvent<HTMLInputElement | HTMLTextAreaElement>) {
    if (event.key !== 'Enter') return;
    event.preventDefault();
    event.currentTarget.select();
  },
};
