import { caretBefore, digitsIn, handleIDRInput, parseIDRInput } from '#core/format.ts';

/** Groups what is typed into a money cell; whatever is no digit, or fraction of an amount, goes. */
export function formatMoneyInput(input: HTMLInputElement, typed?: Event): void {
  const caret = input.selectionStart ?? input.value.length;
  const digitsAfter = digitsIn(input.value.slice(caret));
  const amount = handleIDRInput(input.value);
  input.value = amount && `Rp${amount}`;
  const position = caretBefore(input.value, digitsAfter, typed);
  input.setSelectionRange(position, position);
}

/** The amount in a cell's text, in whole rupiah; 0 without a digit. */
export const parseMoneyDigits = (text: string): number => Math.abs(parseIDRInput(text));
