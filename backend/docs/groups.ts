/** The files of the documentation: what their groups are called, and the paths whose endpoints stand there. */
const GROUPS: Record<string, [name: string, ...paths: string[]]> = {
  auth: ['Auth', '/auth'],
  user: [
    'User',
    '/users',
    '/push',
    '/mail',
    '/upload',
    '/report-issue',
    '/client-errors',
    '/public/account-deletion',
  ],
  dashboard: ['Dashboard', '/dashboard', '/store/onboarding-status', '/store/notifications'],
  store: [
    'Store',
    '/store',
    '/printer-config',
    '/sync',
    '/health',
    '/migration',
    '/sppg',
    '/pawn-tickets',
    '/brilink-transactions',
    '/service-tickets',
  ],
  outlet: ['Outlet', '/outlets'],
  staff: [
    'Staff',
    '/staff',
    '/employees',
    '/employee-loans',
    '/employee-commission-rules',
    '/commission-entries',
    '/attendance',
    '/payroll-runs',
    '/payroll-slips',
    '/door-to-door-locations',
    '/door-to-door-visits',
  ],
  roles: ['Roles', '/roles'],
  product: ['Product', '/products', '/units', '/price-rules'],
  category: ['Category', '/categories'],
  variant: ['Variant', '/variant-types'],
  discount: ['Discount', '/discounts', '/vouchers', '/point-rewards'],
  bundle: ['Bundle', '/bundles'],
  'raw-material': ['Raw Material', '/raw-materials'],
  recipe: ['Recipe', '/recipes'],
  transaction: ['Transaction', '/orders', '/order-numbers', '/held-bills', '/ppob/pos'],
  shift: ['Shift', '/shifts'],
  return: ['Return', '/returns'],
  table: ['Table', '/tables'],
  supplier: ['Supplier', '/suppliers'],
  purchase: ['Purchase', '/purchase-orders', '/purchase-returns'],
  inventory: ['Inventory', '/inventory'],
  customer: ['Customer', '/customers'],
  'customer-level': ['Customer Level', '/customer-levels'],
  review: ['Review', '/reviews'],
  chat: ['Chat', '/chat', '/aichat'],
  kas: ['Kas', '/kas', '/kas-transactions'],
  finance: ['Finance', '/hutang-piutang', '/hutang-panjang', '/capital', '/assets', '/book-closings'],
  report: ['Report', '/reports'],
  online: [
    'Online',
    '/online',
    '/store/online-orders',
    '/store/topups',
    '/store/broadcasts',
    '/store/payment-methods',
    '/store/kalpay',
    '/expeditions',
    '/store-couriers',
    '/shipping',
    '/shipping-addresses',
    '/delivery',
    '/courier',
  ],
  shop: ['Shop', '/shop', '/public', '/marketplace'],
  platform: ['Platform', '/platform', '/whitelabel', '/ppob', '/store/service-credit', '/ppob/store'],
};

export const GROUP_NAMES = Object.fromEntries(Object.entries(GROUPS).map(([file, [name]]) => [file, name]));

const fileOf = new Map(
  Object.entries(GROUPS).flatMap(([file, [, ...paths]]) => paths.map((path) => [path, file])),
);

/** The file that an endpoint stands in: the longest beginning of its path decides. */
export function groupOf(path: string): string | undefined {
  for (let start = path; start; start = start.slice(0, start.lastIndexOf('/'))) {
    const file = fileOf.get(start);
    if (file) return file;
  }
  return undefined;
}
