import { addDays, formatDate, localDayOf, todayLocal } from '#core/dates.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import type { ListGroups } from '#ui/lists/listTypes.ts';

const TEXTS = {
  id: { hariIni: 'Hari ini', kemarin: 'Kemarin' },
  en: { hariIni: 'Today', kemarin: 'Yesterday' },
} satisfies TextDictionary;

/** Puts a phone's list under the day or the month of its rows, with what they come to. */
export function useDateGroups<Row extends { createdAt: string }>(
  by: 'day' | 'month',
  sumOf?: (rows: Row[]) => number,
): ListGroups<Row> {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const today = todayLocal();

  function title(day: string): string {
    if (by === 'month') return formatDate(`${day}-01`, lang, 'month');
    if (day === today) return t('hariIni');
    if (day === addDays(today, -1)) return t('kemarin');
    return formatDate(day, lang, day.slice(0, 4) === today.slice(0, 4) ? 'weekday' : 'long');
  }
  return {
    keyOf: ({ createdAt }) => localDayOf(createdAt).slice(0, by === 'month' ? 7 : 10),
    title,
    sum(rows) {
      const sum = sumOf?.(rows) ?? 0;
      return sum > 0 && formatRupiah(sum);
    },
  };
}
