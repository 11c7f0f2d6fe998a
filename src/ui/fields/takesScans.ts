import type { FocusEvent, KeyboardEvent } from 'react';

type Input = HTMLInputElement | HTMLTextAreaElement;

/**
 * For an input that takes codes: a scanner ends each with Enter, which would save a half-filled form. A code
 * takes the place of the one that stands there.
 */
export const takesScans = {
  onFocus: ({ currentTarget }: FocusEvent<Input>) => currentTarget.select(),
  onKeyDown(event: KeyboardEvent<Input>) {
    if (event.key !== 'Enter') return;
    event.preventDefault();
    event.currentTarget.select();
  },
};
