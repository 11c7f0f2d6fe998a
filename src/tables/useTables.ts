import { useQuery } from '@tanstack/react-query';
import type { DeviceList } from '#offline/deviceList.ts';
import { readList } from '#offline/readList.ts';
import { TABLES_KEY, type Table, type TableFields, tablesApi } from '#tables/tables.ts';

export const TABLES: DeviceList<Table, TableFields> = {
  entity: 'table',
  provisional: ({ name = null, ...fields }) => ({
    ...fields,
    name,
    outletId: null,
    status: 'available',
    isActive: true,
  }),
};

/** Waiters seat guests and clear tables on their own phones. */
const READ_EVERY_MS = 30_000;

const NO_TABLES: Table[] = [];

/** Every table of the store, at the cashier and on the tables' own screen. */
export function useTables({ enabled = true } = {}) {
  const query = useQuery({
    queryKey: [...TABLES_KEY, 'all'],
    queryFn: () => readList(TABLES, {}, () => tablesApi.list()),
    staleTime: READ_EVERY_MS,
    refetchInterval: READ_EVERY_MS,
    enabled,
  });
  return { ...query, tables: query.data ?? NO_TABLES };
}
