import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { type Period, periodDays } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { KAS_KEY, KAS_TRANSACTIONS_KEY } from '#finance/kas.ts';
import {
  createKasTransactionWithFallback,
  type KasTransaction,
  type KasTransactionFilter,
  type KasTransactionInput,
  type KasTransactionListParams,
  kasEntryOf,
  kasTransactionsApi,
} from '#finance/kasTransactions.ts';
import { onLatest } from '#ui/forms/onLatest.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { useWrite } from '#ui/forms/useWrite.ts';
import type { PeriodFilterProps } from '#ui/lists/PeriodFilter.tsx';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    hariIni: 'Hari ini',
    mingguIni: 'Minggu ini',
    bulanIni: 'Bulan ini',
    kustom: 'Kustom',
    pemasukanDitambahkan: 'Pemasukan ditambahkan',
    pengeluaranDitambahkan: 'Pengeluaran ditambahkan',
    pengeluaranDiperbarui: 'Pengeluaran diperbarui',
    pengeluaranDihapus: 'Pengeluaran dihapus',
  },
  en: {
    hariIni: 'Today',
    mingguIni: 'This week',
    bulanIni: 'This month',
    kustom: 'Custom',
    pemasukanDitambahkan: 'Income added',
    pengeluaranDitambahkan: 'Expense added',
    pengeluaranDiperbarui: 'Expense updated',
    pengeluaranDihapus: 'Expense deleted',
  },
} satisfies TextDictionary;

/** The cash screens' week is today and the seven days before it. */
const WEEK_DAYS = 8;

type Filters = Record<'type' | 'kasId' | keyof Period, string>;

const FILTERS: Filters = { type: '', kasId: '', preset: 'month', from: '', to: '' };

function filterOf(search: string, { type, kasId, ...period }: Filters): KasTransactionFilter {
  const { from, to } = periodDays(period, WEEK_DAYS);
  return {
    type: (type || undefined) as KasTransaction['type'] | undefined,
    kasId: kasId || undefined,
    search: search || undefined,
    startDate: from || undefined,
    endDate: to || undefined,
  };
}

/** Every movement of a period, or those of one direction, with what they come to. */
export function useArusKas(type: KasTransaction['type'] | '' = '') {
  const t = useT(TEXTS);
  const list = usePagedList({
    key: KAS_TRANSACTIONS_KEY,
    params: ({ search, sort, filters, page, limit }): KasTransactionListParams => ({
      ...filterOf(search, filters),
      sort,
      page,
      pageSize: limit,
    }),
    pages: kasTransactionsApi.list,
    filters: { ...FILTERS, type },
    step: 20,
  });
  const asked = filterOf(list.askedSearch, list.filters);
  // Over all that match, however many of them are on screen.
  const { data: summary } = useQuery({
    queryKey: [...KAS_TRANSACTIONS_KEY, 'summary', asked],
    queryFn: () => kasTransactionsApi.summary(asked),
    placeholderData: keepPreviousData,
  });
  const { preset, from, to } = list.filters;
  const period: PeriodFilterProps = {
    value: { preset, from, to },
    onChange: (changed) => list.setFilters(changed),
    onPage: true,
    presets: [
      { value: 'today', label: t('hariIni') },
      { value: 'week', label: t('mingguIni') },
      { value: 'month', label: t('bulanIni') },
      { value: 'custom', label: t('kustom') },
    ],
  };
  return { list, summary, period };
}

/** Money that came in, and new entries of it. */
export function useKasMasuk() {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const create = useWrite(
    (entry: KasTransactionInput) => createKasTransactionWithFallback(queryClient, entry),
    KAS_TRANSACTIONS_KEY,
    { done: t('pemasukanDitambahkan'), alsoChanges: [KAS_KEY] },
  );
  return { ...useArusKas('masuk'), create };
}

/** Money that went out; what was entered by hand can be corrected. */
export function useKasKeluar() {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const writes = useRecordWrites({
    key: KAS_TRANSACTIONS_KEY,
    alsoChanges: [KAS_KEY],
    create: (entry: KasTransactionInput) => createKasTransactionWithFallback(queryClient, entry),
    update: (id, { category, description, amount, date }) =>
      kasTransactionsApi.update(id, { category, description, amount, date }),
    whole: onLatest(kasTransactionsApi.get, { inputOf: kasEntryOf }),
    remove: kasTransactionsApi.remove,
    done: {
      created: t('pengeluaranDitambahkan'),
      updated: t('pengeluaranDiperbarui'),
      removed: t('pengeluaranDihapus'),
    },
  });
  return { ...useArusKas('keluar'), ...writes };
}
