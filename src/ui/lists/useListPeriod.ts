import type { Period } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PeriodFilterProps } from '#ui/lists/PeriodFilter.tsx';
import type { PagedListState } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    hariIni: 'Hari Ini',
    kemarin: 'Kemarin',
    tujuhHari: '7 Hari',
    bulanIni: 'Bulan Ini',
    custom: 'Custom',
    pilihTanggal: 'Pilih Tanggal',
  },
  en: {
    hariIni: 'Today',
    kemarin: 'Yesterday',
    tujuhHari: '7 Days',
    bulanIni: 'This Month',
    pilihTanggal: 'Pick Dates',
  },
} satisfies TextDictionary;

/**
 * The period of a list that keeps it among its filters (`filters: { preset: 'today', from: '', to: '' }`),
 * so that a change begins the list anew.
 */
export function useListPeriod<Filter extends string>(
  list: Pick<PagedListState<unknown, Filter | keyof Period>, 'filters' | 'setFilters' | 'wide'>,
): PeriodFilterProps {
  const t = useT(TEXTS);
  const { preset, from, to } = list.filters;
  return {
    value: { preset, from, to },
    onChange: (period) => list.setFilters(period as Partial<typeof list.filters>),
    presets: [
      { value: 'today', label: t('hariIni') },
      { value: 'yesterday', label: t('kemarin') },
      { value: '7d', label: t('tujuhHari') },
      { value: 'month', label: t('bulanIni') },
      { value: 'custom', label: t(list.wide ? 'custom' : 'pilihTanggal') },
    ],
    waitsForDates: list.wide === false,
  };
}
