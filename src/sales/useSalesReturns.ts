import { useQuery } from '@tanstack/react-query';
import { localDayOf, periodDays, todayLocal } from '#core/dates.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ORDER_KEY } from '#sales/orders.ts';
import {
  RETURNS_KEY,
  readReturns,
  returnsApi,
  type SalesReturn,
  type SalesReturnInput,
} from '#sales/returns.ts';
import { toast } from '#ui/toast.ts';
import { usePagedList } from '#ui/usePagedList.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    returBerhasilDibuat: 'Retur berhasil dibuat',
    kembalikan: 'Kembalikan {total} ke pelanggan',
    gagalMembuatRetur: 'Gagal membuat retur',
  },
  en: {
    returBerhasilDibuat: 'Return created successfully',
    kembalikan: 'Give {total} back to the customer',
    gagalMembuatRetur: 'Failed to create return',
  },
} satisfies TextDictionary;

function statsOf(returns: SalesReturn[]) {
  const month = todayLocal().slice(0, 7);
  const done = returns.filter(({ status }) => status === 'completed');
  return {
    total: done.reduce((sum, { totalRefund }) => sum + totalRefund, 0),
    pendingCount: returns.length - done.length,
    monthCount: returns.filter(({ createdAt }) => localDayOf(createdAt).startsWith(month)).length,
  };
}

/** The returns as the screen searches, filters and pages them, with what they come to. */
export function useSalesReturns() {
  const filters = { status: '', preset: 'all', from: '', to: '' };
  const paramsOf = ({ status, ...period }: typeof filters) => {
    const { from, to } = periodDays(period);
    return { status, startDate: from, endDate: to };
  };
  const list = usePagedList({
    key: RETURNS_KEY,
    params: (view) => paramsOf(view.filters),
    all: readReturns,
    searchIn: ({ id, transactionId, reason }: SalesReturn) => [id, transactionId, reason].join('\n'),
    order: {
      newest: (a, b) => b.createdAt.localeCompare(a.createdAt),
      oldest: (a, b) => a.createdAt.localeCompare(b.createdAt),
    },
    filters,
    step: 20,
  });
  const params = paramsOf(list.filters);
  // The same read as the list's, of which that shows a page.
  const { data } = useQuery({
    queryKey: [...RETURNS_KEY, params],
    queryFn: () => readReturns(params),
    select: statsOf,
  });
  return { ...list, stats: data };
}

export function useCreateSalesReturn() {
  const t = useT(TEXTS);
  return useWrite(
    async (body: SalesReturnInput) => {
      const { totalRefund } = await returnsApi.create(body);
      toast.success(t('returBerhasilDibuat'), {
        description: totalRefund > 0 ? t('kembalikan', { total: formatRupiah(totalRefund) }) : undefined,
      });
    },
    RETURNS_KEY,
    { failed: t('gagalMembuatRetur'), alsoChanges: [ORDER_KEY] },
  );
}
