import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  computeHPStatus,
  DEBTS_KEY,
  type Debt,
  type DebtMode,
  type DebtType,
  debtStats,
  debtsApi,
} from '#finance/debts.ts';
import { CASH_KEYS } from '#finance/kas.ts';
import { useWrite } from '#ui/forms/useRecordWrites.ts';
import { arrangeRows } from '#ui/lists/arrangeRows.ts';
import { commonOrder } from '#ui/lists/commonSorts.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    tambahOk: 'Data berhasil ditambahkan',
    bayarOk: 'Pembayaran berhasil dicatat',
    hapusOk: 'Data berhasil dihapus',
  },
  en: {
    tambahOk: 'Data added successfully',
    bayarOk: 'Payment recorded successfully',
    hapusOk: 'Data deleted successfully',
  },
} satisfies TextDictionary;

const searchIn = ({ entityName }: Debt) => entityName;

const named = ({ entityName, createdAt }: Debt) => ({ name: entityName, createdAt });
const ORDER = Object.fromEntries(
  Object.entries(commonOrder).map(([key, compare]) => [
    key,
    (a: Debt, b: Debt) => compare(named(a), named(b)),
  ]),
);

function useDebts(type: DebtType, mode: DebtMode) {
  const kind = { type, mode };
  return useQuery({ queryKey: [...DEBTS_KEY, kind], queryFn: () => debtsApi.list(kind) });
}

/** The store's debts of one mode, payables and receivables in turn, and what can be done with them. */
export function useHutangPiutang(mode: DebtMode) {
  const t = useT(TEXTS);
  const hutang = useDebts('hutang', mode);
  const piutang = useDebts('piutang', mode);
  const [first, setFirst] = useState<DebtType>();
  // A shop that only gives credit begins with what it is owed; what comes later doesn't turn the tab.
  if (!first && hutang.data && piutang.data)
    setFirst(hutang.data.length === 0 && piutang.data.length > 0 ? 'piutang' : 'hutang');
  const tabOf = (chosen: string) => (chosen || first || 'hutang') as DebtType;

  const list = usePagedList({
    key: DEBTS_KEY,
    params: ({ filters }) => ({ type: tabOf(filters.type), mode }),
    all: debtsApi.list,
    searchIn,
    keep: (debt, { status }) => !status || computeHPStatus(debt) === status,
    order: ORDER,
    filters: { type: '', status: '' },
  });
  const tab = tabOf(list.filters.type);

  const create = useWrite(debtsApi.create, DEBTS_KEY, { done: t('tambahOk') });
  const pay = useWrite(debtsApi.pay, DEBTS_KEY, {
    done: t('bayarOk'),
    alsoChanges: CASH_KEYS,
    untilRead: true,
  });
  const remove = useWrite(debtsApi.remove, DEBTS_KEY, { done: t('hapusOk') });

  const unfinished = (debts: Debt[] = []) => debts.filter((debt) => computeHPStatus(debt) !== 'lunas').length;
  const shown = (tab === 'hutang' ? hutang : piutang).data ?? [];
  const searched = arrangeRows(shown, { searchIn }, { search: list.askedSearch, filters: {} });
  return {
    // The tabs' counts come with the other list.
    list: { ...list, refetch: () => Promise.all([hutang.refetch(), piutang.refetch()]) },
    /** All of the tab, whatever is searched and filtered. */
    debts: shown,
    tab,
    setTab: (type: DebtType) => list.setFilters({ type }),
    /** Over what the search has found, whatever status is chosen. */
    stats: debtStats(searched),
    unfinishedCounts: { hutang: unfinished(hutang.data), piutang: unfinished(piutang.data) },
    create,
    pay,
    remove,
  };
}
