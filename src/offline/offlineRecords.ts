/** A kind of record that the device keeps a copy of, and that can be added and changed without a network. */
interface OfflineRecord {
  /** Its endpoint. */
  path: string;
  /** As a waiting change names it: "Edit produk". */
  label: string;
  /** The name of the device's copy of the list. */
  copy?: string;
  /** What the copy is first read with, after a sign-in. */
  firstRead?: string;
  /** Where the phone app keeps every record of this kind, read from `path` and "/sync". */
  domain?: string;
}

/**
 * Whatever the app keeps on the device stands in one of the tables of this file, once: sending what
 * waits, naming it, and reading the copies after a sign-in all follow from them.
 */
const RECORDS = {
  product: { path: '/products', label: 'produk', copy: 'products-list', domain: 'products' },
  category: { path: '/categories', label: 'kategori', copy: 'categories-list', domain: 'categories' },
  customer: {
    path: '/customers',
    label: 'pelanggan',
    copy: 'customers-list',
    // A browser finds customers in this copy alone while it has no network.
    firstRead: '?pageSize=500',
    domain: 'customers',
  },
  discount: { path: '/discounts', label: 'diskon', copy: 'discounts-list' },
  table: { path: '/tables', label: 'meja', copy: 'tables-list-all' },
  bundle: { path: '/bundles', label: 'bundle', copy: 'bundles-list' },
  voucher: { path: '/vouchers', label: 'voucher', copy: 'vouchers-list' },
  supplier: { path: '/suppliers', label: 'supplier', copy: 'suppliers-list' },
  outlet: { path: '/outlets', label: 'outlet', copy: 'outlets-list', firstRead: '?limit=500' },
} satisfies Record<string, OfflineRecord>;

export type Entity = keyof typeof RECORDS;

export const OFFLINE_RECORDS: Record<Entity, OfflineRecord> = RECORDS;

/** What happens once and is no record of a list, with its endpoint and its name. */
export const OFFLINE_EVENTS = {
  'shift.open': { path: '/shifts/open', label: 'Buka shift' },
  'kas.transaction.create': { path: '/kas-transactions', label: 'Transaksi kas' },
  'stock.opname-blind.submit': { path: '/inventory/opname-blind', label: 'Hasil stock opname' },
  'sale.create': { path: '/orders', label: 'Penjualan' },
};

/** The cashier's products as the device keeps them; a sale without a network lowers their stock. */
export const POS_PRODUCTS = 'pos-products';

/** Whether the cashier has this product; what it reads holds no others. */
export const isSoldHere = ({ status, isPos }: { status?: string; isPos?: unknown }) =>
  status !== 'inactive' && isPos !== false;

/** The cash accounts as the device keeps them; an entry without a network changes their balance. */
export const KAS_ACCOUNTS = 'kas-accounts';

/** The newest sales, which the list of sales shows without a network. */
export const RECENT_ORDERS = 'orders-recent';

/** What is only read: the names of its copies, with what each is first read from. */
export const READ_ONLY_COPIES = {
  [KAS_ACCOUNTS]: '/kas',
  [POS_PRODUCTS]: '/products/pos',
  // In the order of the cashier's buttons; the list of categories has another one.
  'pos-categories': '/categories',
  'pos-bundles': '/bundles/pos',
  'pos-pricing': '/discounts/pos-pricing',
  'customer-levels-list': '/customer-levels?sort=newest',
  'shift-current': '/shifts/current',
  [RECENT_ORDERS]: '/orders?page=1&limit=20',
};

/** Single records that screens begin with: the settings, the printer's among them, open without a network. */
export const START_COPIES = { 'store-settings': '/store/settings', 'store-profile': '/store/profile' };
