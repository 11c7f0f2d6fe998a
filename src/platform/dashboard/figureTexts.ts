/** A percentage, or "-" where there was nothing to compare: "7.3%", "13%". */
export function formatPct(value: number | null): string {
  if (value === null) return '-';
  return `${value < 10 && !Number.isInteger(value) ? value.toFixed(1) : Math.round(value)}%`;
}

export function formatHours(hours: number | null): string {
  if (hours === null) return '-';
  if (hours < 1) return `${Math.max(1, Math.round(hours * 60))} menit`;
  if (hours < 48) return `${hours < 10 ? hours.toFixed(1) : Math.round(hours)} jam`;
  return `${Math.round(hours / 24)} hari`;
}

/** How many of a unit make the next one, and what follows the number. */
const UNITS: [number, { id: string; en: string }][] = [
  [60, { id: ' detik lalu', en: ' seconds ago' }],
  [60, { id: ' menit lalu', en: ' minutes ago' }],
  [24, { id: 'j lalu', en: 'h ago' }],
  [30, { id: 'h lalu', en: 'd ago' }],
  [12, { id: ' bln lalu', en: ' mo ago' }],
  [Number.POSITIVE_INFINITY, { id: ' thn lalu', en: ' yr ago' }],
];

/** How long ago an instant was; empty for one that can't be read. */
export function timeAgo(time: string, lang: 'id' | 'en', now = Date.now()): string {
  let count = Math.max(0, Math.floor((now - Date.parse(time)) / 1000));
  if (Number.isNaN(count)) return '';
  for (const [size, text] of UNITS) {
    if (count < size) return count + text[lang];
    count = Math.floor(count / size);
  }
  return '';
}
