const HOME_CODE = '62';

/** Country codes have one to three digits; those of one and two digits are these. */
const COUNTRY_CODE = /^(1|7|2[07]|3[0-469]|4[013-9]|5[1-8]|6[0-6]|8[1246]|9[0-58]|\d{3})/;

const digitsOf = (text: string) => text.replace(/[^0-9]/g, '');
const dropLeadingZeros = (digits: string) => digits.replace(/^0+/, '');

/** Any typed number as it is stored: "+" and digits, Indonesian unless it names another country. */
export function normalizePhone(value: string | number | null | undefined): string {
  const text = String(value ?? '').trim();
  const digits = digitsOf(text);
  // Nothing to dial: "0" stands for a neighbour without a phone.
  if (/^(62)?0*$/.test(digits)) return '';
  if (text.startsWith('+') || digits.startsWith(HOME_CODE)) return `+${digits}`;
  return `+${HOME_CODE}${dropLeadingZeros(digits)}`;
}

/** The digits behind the country code of an Indonesian number. */
export function toNationalDigits(value: string | number | null | undefined): string {
  const digits = digitsOf(String(value || ''));
  return digits.startsWith(HOME_CODE) ? digits.slice(HOME_CODE.length) : dropLeadingZeros(digits);
}

interface PhoneParts {
  countryCode: string;
  national: string;
}

/** A stored number as a phone field shows it. A foreign number keeps its own country code. */
export function splitPhone(value: string | null | undefined): PhoneParts {
  const text = String(value ?? '').trim();
  const digits = digitsOf(text);
  if (!text.startsWith('+') || !digits || digits.startsWith(HOME_CODE))
    return { countryCode: HOME_CODE, national: toNationalDigits(text) };
  const countryCode = COUNTRY_CODE.exec(digits)?.[0] ?? digits;
  return { countryCode, national: digits.slice(countryCode.length) };
}

/** A mobile number that was typed with its country code: no landline of the area code 0628 is as long. */
const TYPED_HOME_CODE = /^62(?=8\d{8})/;

/** What the browser tells of an edit. */
type Edit = Partial<Pick<InputEvent, 'inputType' | 'data'>>;

/** Tells a pasted or autofilled number from one that grows or shrinks under the fingers. */
function cameWhole({ inputType, data }: Edit, text: string, shown: string): boolean {
  if (shown && text.startsWith(shown)) return false;
  if (inputType === 'insertText') return (data?.length ?? 0) > 1;
  return !/^(insertCompositionText|delete|history)/.test(inputType ?? '');
}

/**
 * The number after an edit of the field. A number that came whole, by paste or autofill, can bring its
 * country code along. Typed digits that begin with 62 are an area code such as 0622, unless a mobile number
 * follows.
 */
export function phoneAfterEdit(before: string, text: string, edit: Edit): string {
  const { countryCode, national: shown } = splitPhone(before);
  const isWhole = cameWhole(edit, text, shown);
  const digits = digitsOf(text);
  if (!digits) return '';
  if (isWhole && text.trim().startsWith('+')) return normalizePhone(text);
  // An Indonesian mobile number, whatever country the number before it was of.
  if (isWhole && digits.startsWith('08')) return normalizePhone(digits);
  if (countryCode !== HOME_CODE) return `+${countryCode}${digits}`;
  const national = isWhole ? toNationalDigits(digits) : dropLeadingZeros(digits).replace(TYPED_HOME_CODE, '');
  return national && `+${HOME_CODE}${national}`;
}

/** With its country code, a number has at least six digits of its own. */
export const isWholePhone = (phone: string) => phone.replace(/\D/g, '').length >= 8;

/** Dials the number: digits and "+" only, as other signs are commands to the phone. */
export const telLink = (phone: string) => `tel:${phone.replace(/[^\d+]/g, '')}`;

/** A number as WhatsApp's addresses have it: digits alone, with the country code. */
export const waDigits = (phone: string | null | undefined) => normalizePhone(phone).slice(1);

/** Opens a chat with the number; null when it is none. */
export function waLink(phone: string | null | undefined, text?: string): string | null {
  const number = waDigits(phone);
  if (!number) return null;
  return `https://wa.me/${number}${text ? `?text=${encodeURIComponent(text)}` : ''}`;
}
