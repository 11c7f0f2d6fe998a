/** A mobile number as digital products are bought for it: "0812…", however it was typed. */
export function toMobileNumber(text: string): string {
  const digits = text.replace(/\D/g, '');
  if (digits.startsWith('62')) return `0${digits.slice(2)}`;
  return digits.startsWith('8') ? `0${digits}` : digits;
}

/** The first digits of a mobile number, with the words by which the catalogue names its operator. */
type OperatorPrefixTable = [prefix: RegExp, words: string[]][];

const OPERATOR_PREFIXES: OperatorPrefixTable = [
  [/^08(1[1-3]|2[1-3]|5[1-3])/, ['telkomsel', 'byu']],
  [/^08(1[4-6]|5[5-8])/, ['indosat']],
  [/^08(1[7-9]|59|7[78])/, ['xl']],
  [/^083[1238]/, ['axis']],
  [/^089[5-9]/, ['three', 'tri']],
  [/^088[1-9]/, ['smartfren']],
];

export function detectOperatorKeys(text: string): string[] {
  const number = toMobileNumber(text);
  return OPERATOR_PREFIXES.find(([prefix]) => prefix.test(number))?.[1] ?? [];
}

/** Whether one of the words stands in the operator's name. */
export function operatorMatches(operator: string, keys: string[]): boolean {
  const words = operator.toLowerCase().split(/[^a-z]+/);
  return keys.some((key) => words.includes(key));
}
