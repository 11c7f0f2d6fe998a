import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  CUSTOMERS_KEY,
  type Customer,
  type CustomerInput,
  type CustomerListParams,
  customerSearch,
  customersApi,
} from '#customers/customers.ts';
import { normalizePhone } from '#customers/phoneNumber.ts';
import { type DeviceList, queuedWrites } from '#offline/deviceList.ts';
import { readList } from '#offline/readList.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { arrangeRows } from '#ui/lists/arrangeRows.ts';
import { commonOrder } from '#ui/lists/commonSorts.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    customerAdded: 'Pelanggan ditambahkan',
    customerUpdated: 'Pelanggan diperbarui',
    customerDeleted: 'Pelanggan dihapus',
  },
  en: {
    customerAdded: 'Customer added',
    customerUpdated: 'Customer updated',
    customerDeleted: 'Customer deleted',
  },
} satisfies TextDictionary;

const CUSTOMERS: DeviceList<Customer, CustomerInput, CustomerListParams> = {
  entity: 'customer',
  searchIn: ({ name, phone, email, memberNo }) => [name, phone, email, memberNo].join('\n'),
  keep: ({ levelId, status }, wanted) =>
    (!wanted.levelId || levelId === wanted.levelId) &&
    (wanted.isActive === undefined || (status === 'active') === wanted.isActive),
  order: {
    ...commonOrder,
    'spend-desc': (a, b) => b.totalSpend - a.totalSpend,
    'spend-asc': (a, b) => a.totalSpend - b.totalSpend,
  },
  provisional: ({ status = 'active', ...body }) => ({
    phone: null,
    email: null,
    address: null,
    ...body,
    status,
    outstandingBalance: 0,
    totalOrders: 0,
    totalSpend: 0,
  }),
};

/** Searches and filters customers as the backend would. */
export function matchingCustomers(customers: Customer[], asked: CustomerListParams): Customer[] {
  return arrangeRows(customers, CUSTOMERS, { search: customerSearch(asked.search), filters: asked });
}

export function listCustomers(params: CustomerListParams) {
  const query = { ...params, search: customerSearch(params.search) };
  return readList(CUSTOMERS, query, () => customersApi.list(query));
}

/** Adds, changes and removes customers. */
export function useCustomerWrites() {
  const t = useT(TEXTS);
  const { create, update, takesChanges } = queuedWrites(CUSTOMERS);
  const withPhone = (body: CustomerInput) =>
    body.phone ? { ...body, phone: normalizePhone(body.phone) || null } : body;
  return useRecordWrites({
    key: CUSTOMERS_KEY,
    create: (body: CustomerInput) => create(withPhone(body)),
    update: (id, body) => update(id, withPhone(body)),
    takesChanges,
    remove: customersApi.remove,
    done: { created: t('customerAdded'), updated: t('customerUpdated'), removed: t('customerDeleted') },
  });
}

/** The status filter as the backend knows it; nothing for every customer. */
export function isActiveOf(status: string): boolean | undefined {
  return status === '' ? undefined : status === 'active';
}

interface CustomersOptions {
  /** So many at first, where the list grows. */
  step?: number;
  /** The status that is shown first. */
  status?: string;
  /** The list grows while it is scrolled, on wide screens too. */
  isPicker?: boolean;
}

/** The customers as a screen searches, filters and pages them, and the writes. */
export function useCustomers({ step = 20, status = '', isPicker }: CustomersOptions = {}) {
  const list = usePagedList({
    key: CUSTOMERS_KEY,
    params: ({ search, sort, filters, page, limit }): CustomerListParams => ({
      search,
      sort,
      levelId: filters.levelId,
      isActive: isActiveOf(filters.status),
      page,
      pageSize: limit,
    }),
    pages: listCustomers,
    filters: { levelId: '', status },
    step,
    isPicker,
  });
  return { ...list, customers: list.rows, ...useCustomerWrites() };
}
