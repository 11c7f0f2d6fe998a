import type { Database, Fields, Row } from './database.ts';

const CASHIER_MENUS = [
  'dashboard',
  'shift-group',
  'orders',
  'customers',
  'tables',
  'cek-ongkir',
  'ppob-jual',
];

const settings = {
  id: 'store',
  taxEnabled: false,
  taxRate: 11,
  taxIncluded: false,
  taxPosOverride: true,
  receiptHeader: null,
  receiptFooter: 'Terima kasih sudah berbelanja!',
  receiptShow: null,
  printAutomatic: false,
  requirePinPos: false,
  requireShift: true,
  enabledOrderTypes: null,
  offlineMode: false,
  dailySummaryPhone: null,
  qrisKasAccountId: null,
  qrisImageUrl: null,
  enableKredit: true,
  dynamicPricing: false,
};

/** Opens a store with what every new store begins with; `outlet` names its first outlet. */
export function openStore(db: Database, { outlet, ...fields }: Fields): Row {
  const stores = db.table('stores');
  const name = String(fields.name)
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');
  const taken = stores.find((store) => store.slug === name);
  const store = stores.insert({
    slug: taken ? `${name}-${stores.all().length}` : name,
    isActive: true,
    logoUrl: null,
    sidebarLayout: null,
    ppobEnabled: true,
    payrollEnabled: true,
    sppgEnabled: false,
    pawnshopEnabled: false,
    brilinkEnabled: false,
    serviceRepairEnabled: false,
    credit: 0,
    ...fields,
  });
  furnish(db, store.id, { ...fields, outlet });
  return store;
}

/** What the screens of every store rely on. */
export function furnish(db: Database, storeId: string, fields: Fields = {}): void {
  db.table('settings', storeId).insert(settings);
  db.table('outlets', storeId).insert({
    name: fields.outlet ?? 'Outlet Utama',
    address: fields.address ?? '',
    phone: fields.phone ?? null,
    status: 'active',
    posShippingEnabled: false,
  });
  db.table('kas', storeId).insert({
    name: 'Kas Toko',
    type: 'tunai',
    balance: 0,
    status: 'active',
    isDefault: true,
    ...(fields.createdAt && { createdAt: fields.createdAt }),
  });
  db.table('roles', storeId).insert({
    name: 'kasir',
    description: 'Melayani penjualan',
    permissionIds: ['Kasir-Beri diskon manual'],
    menuKeys: CASHIER_MENUS,
  });
}
