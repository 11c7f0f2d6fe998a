/** Days are local "YYYY-MM-DD" texts: what the shop's calendar on the wall says, never UTC. */
export function toDateText(date: Date): string {
  const month = String(date.getMonth() + 1).padStart(2, '0');
  const day = String(date.getDate()).padStart(2, '0');
  return `${date.getFullYear()}-${month}-${day}`;
}

export function todayLocal(): string {
  return toDateText(new Date());
}

/** Local midnight of a "YYYY-MM-DD" text, or undefined for anything else. */
export function parseDateText(text: string): Date | undefined {
  const match = /^(\d{4})-(\d{2})-(\d{2})/.exec(text);
  if (!match) return undefined;
  const date = new Date(Number(match[1]), Number(match[2]) - 1, Number(match[3]));
  return toDateText(date) === match[0] ? date : undefined;
}

export function addDays(date: string, days: number): string {
  const start = parseDateText(date);
  if (!start) return date;
  start.setDate(start.getDate() + days);
  return toDateText(start);
}

/**
 * The local day of an instant, or of a day text as it stands. A record's date may be either:
 * "2027-01-31" is that day, "2027-01-30T18:00:00Z" is the 31st in Jakarta.
 */
export function localDayOf(value: string): string {
  if (/^\d{4}-\d{2}-\d{2}$/.test(value)) return value;
  const date = new Date(value);
  return Number.isNaN(date.getTime()) ? '' : toDateText(date);
}

export type DateStyle = 'short' | 'long' | 'dateTime';

const STYLES: Record<DateStyle, Intl.DateTimeFormatOptions> = {
  short: { day: 'numeric', month: 'short', year: 'numeric' },
  long: { weekday: 'long', day: 'numeric', month: 'long', year: 'numeric' },
  dateTime: { day: 'numeric', month: 'short', year: 'numeric', hour: '2-digit', minute: '2-digit' },
};

/** Making a formatter takes longer than drawing a row, so each is made once. */
const formatters = new Map<string, Intl.DateTimeFormat>();

function formatterFor(lang: 'id' | 'en', style: DateStyle): Intl.DateTimeFormat {
  const name = `${lang} ${style}`;
  const made =
    formatters.get(name) ?? new Intl.DateTimeFormat(lang === 'en' ? 'en-US' : 'id-ID', STYLES[style]);
  formatters.set(name, made);
  return made;
}

/** A day or an instant as a person reads it: "31 Jan 2027". Empty for anything unreadable. */
export function formatDate(
  value: string | Date,
  lang: 'id' | 'en' = 'id',
  style: DateStyle = 'short',
): string {
  const date = value instanceof Date ? value : value.length === 10 ? parseDateText(value) : new Date(value);
  if (!date || Number.isNaN(date.getTime())) return '';
  return formatterFor(lang, style).format(date);
}
