/** The format's own limits: the last column is XFD. */
export const MAX_ROWS = 1_048_576;
export const MAX_COLUMNS = 16_384;

/** 0 is A, 25 is Z, 26 is AA. */
export function columnLetters(index: number): string {
  let letters = '';
  for (let n = index + 1; n > 0; n = Math.floor((n - 1) / 26)) {
    letters = String.fromCharCode(65 + ((n - 1) % 26)) + letters;
  }
  return letters;
}

/** The column index of a reference such as AB12, or undefined when the text is none. */
export function columnIndex(reference: string): number | undefined {
  let position = 0;
  let column = 0;
  for (; position < reference.length; position++) {
    const letter = reference.charCodeAt(position) - 64;
    if (letter < 1 || letter > 26) break;
    column = column * 26 + letter;
  }
  if (position === 0 || position === reference.length) return undefined;
  for (; position < reference.length; position++) {
    const digit = reference.charCodeAt(position) - 48;
    if (digit < 0 || digit > 9) return undefined;
  }
  return column - 1;
}
