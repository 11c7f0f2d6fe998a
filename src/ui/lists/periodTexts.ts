import { formatDate, type Period } from '#core/dates.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import type { PeriodFilterProps } from '#ui/lists/PeriodFilter.tsx';

const TEXTS = {
  id: { semuaTanggal: 'Semua Tanggal', dari: 'Dari {day}', sampai: 'Sampai {day}' },
  en: { semuaTanggal: 'All Dates', dari: 'From {day}', sampai: 'Until {day}' },
} satisfies TextDictionary;

/** The period that leaves out nothing; none when it holds already. */
export function everyDayOf({ value, presets }: PeriodFilterProps): Period | undefined {
  if (value.preset === 'all') return undefined;
  if (presets.some((preset) => preset.value === 'all')) return { ...value, preset: 'all' };
  const isAll = value.preset === 'custom' && !value.from && !value.to;
  return isAll ? undefined : { preset: 'custom', from: '', to: '' };
}

/** The days that are shown, in words. */
export function usePeriodText({ value, presets }: PeriodFilterProps): string {
  const t = useT(TEXTS);
  const { lang } = useLang();
  if (value.preset !== 'custom') return presets.find((one) => one.value === value.preset)?.label ?? '';
  const [from, to] = [value.from, value.to].map((day) => day && formatDate(day, lang));
  if (from && to) return from === to ? from : `${from} – ${to}`;
  if (from) return t('dari', { day: from });
  return to ? t('sampai', { day: to }) : t('semuaTanggal');
}
