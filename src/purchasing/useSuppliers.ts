import { useQuery } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type DeviceList, queuedWrites } from '#offline/deviceList.ts';
import { readList } from '#offline/readList.ts';
import {
  SUPPLIERS_KEY,
  type Supplier,
  type SupplierInput,
  type SupplierListParams,
  suppliersApi,
} from '#purchasing/suppliers.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { commonOrder } from '#ui/lists/commonSorts.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    supplierDitambahkan: 'Supplier berhasil ditambahkan',
    supplierDiupdate: 'Supplier berhasil diupdate',
    supplierDihapus: 'Supplier berhasil dihapus',
  },
  en: {
    supplierDitambahkan: 'Supplier added successfully',
    supplierDiupdate: 'Supplier updated successfully',
    supplierDihapus: 'Supplier deleted successfully',
  },
} satisfies TextDictionary;

const SUPPLIERS: DeviceList<Supplier, SupplierInput, SupplierListParams> = {
  entity: 'supplier',
  searchIn: ({ name, contact, phone, city }) => [name, contact, phone, city].join('\n'),
  keep: (supplier, { status }) => !status || (supplier.status === 'inactive') === (status === 'inactive'),
  order: commonOrder,
  provisional: (body) => ({ ...body, status: 'active' }),
};

const listSuppliers = (params: SupplierListParams) =>
  readList(SUPPLIERS, params, () => suppliersApi.list(params));

/** The suppliers as the screen searches, filters and pages them, and the writes. */
export function useSuppliers() {
  const t = useT(TEXTS);
  const list = usePagedList({
    key: SUPPLIERS_KEY,
    pages: listSuppliers,
    filters: { status: '' },
    step: 20,
  });
  const writes = useRecordWrites({
    key: SUPPLIERS_KEY,
    ...queuedWrites(SUPPLIERS),
    remove: suppliersApi.remove,
    done: {
      created: t('supplierDitambahkan'),
      updated: t('supplierDiupdate'),
      removed: t('supplierDihapus'),
    },
  });
  // How many of the found ones are active. One row is enough: the answer tells their number.
  const search = list.askedSearch;
  const active = useQuery({
    queryKey: [...SUPPLIERS_KEY, 'active', search],
    queryFn: () => listSuppliers({ search, status: 'active', limit: 1 }),
    networkMode: 'always',
  });
  return {
    ...list,
    ...writes,
    activeCount: list.filters.status === 'inactive' ? 0 : active.data?.meta.total,
    refetch: () => Promise.all([list.refetch(), active.refetch()]),
  };
}
