/** Whether somebody may be reached by it; the backend refuses anything else. */
export const isEmail = (text: unknown): text is string =>
  typeof text === 'string' && text.length < 255 && /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);
