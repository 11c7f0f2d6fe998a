/**
 * Tidies what is typed into a field, at once. The caret keeps its place: a text that comes back changed
 * would send it to the end, and with it the letters that follow.
 */
export function tidyTyped(field: HTMLInputElement, tidy: (text: string) => string): string {
  const caret = tidy(field.value.slice(0, field.selectionStart ?? undefined)).length;
  field.value = tidy(field.value);
  field.setSelectionRange(caret, caret);
  return field.value;
}
