/** An answer with a ready phrase, which takes the place of another one, and of nothing that was typed. */
export const withPhrase = (text: string, phrase: string, phrases: readonly string[]) =>
  text.trim() === '' || phrases.includes(text) ? phrase : `${text.trimEnd()} ${phrase}`;
