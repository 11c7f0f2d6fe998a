export function digitsIn(text: string): number {
  return text.replace(/\D/g, '').length;
}

/** Where the caret stands when so many digits follow it: grouping an amount moves its points, not its digits. */
export function caretBefore(text: string, digitsAfter: number): number {
  let position = text.length;
  while (position > 0 && digitsIn(text.slice(position)) < digitsAfter) position -= 1;
  return position;
}
