import { useQuery } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type DeviceList, queuedWrites } from '#offline/deviceList.ts';
import { readList } from '#offline/readList.ts';
import { TABLES_KEY, type Table, type TableFields, type TableStatus, tablesApi } from '#tables/tables.ts';
import { useRecordWrites, useWrite } from '#ui/forms/useRecordWrites.ts';

const TEXTS = {
  id: {
    ditambahkan: 'Meja berhasil ditambahkan',
    diperbarui: 'Meja berhasil diperbarui',
    dihapus: 'Meja berhasil dihapus',
    gagalStatus: 'Gagal ubah status meja',
  },
  en: {
    ditambahkan: 'Table added successfully',
    diperbarui: 'Table updated successfully',
    dihapus: 'Table deleted successfully',
    gagalStatus: 'Failed to update table status',
  },
} satisfies TextDictionary;

const TABLES: DeviceList<Table, TableFields> = {
  entity: 'table',
  provisional: ({ name = null, ...fields }) => ({
    ...fields,
    name,
    outletId: null,
    status: 'available',
    isActive: true,
  }),
};

const NO_TABLES: Table[] = [];

/** Every table of the store, at the cashier and on the tables' own screen. */
export function useTables({ enabled = true } = {}) {
  const query = useQuery({
    queryKey: [...TABLES_KEY, 'all'],
    queryFn: () => readList(TABLES, {}, () => tablesApi.list()),
    staleTime: 30_000,
    enabled,
  });
  return { ...query, tables: query.data ?? NO_TABLES };
}

export function useTableWrites() {
  const t = useT(TEXTS);
  const setStatus = useWrite(
    ({ id, status }: { id: string; status: TableStatus }) => tablesApi.updateStatus(id, status),
    TABLES_KEY,
    { failed: t('gagalStatus') },
  );
  const writes = useRecordWrites({
    ...queuedWrites(TABLES),
    key: TABLES_KEY,
    remove: tablesApi.remove,
    done: { created: t('ditambahkan'), updated: t('diperbarui'), removed: t('dihapus') },
  });
  return { ...writes, setStatus };
}
