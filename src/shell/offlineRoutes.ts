import { isUnder } from '#core/publicPaths.ts';

const OFFLINE_ROUTE_PREFIXES = [
  '/dashboard',
  '/pos',
  '/orders',
  '/products',
  '/categories',
  '/kas',
  '/customers',
  '/settings',
  '/shifts/open',
  '/kas-masuk',
  '/kas-keluar',
  '/discounts',
  '/tables',
  '/bundel',
  '/vouchers',
  '/supplier',
  '/outlets',
  '/printer',
];

/** Whether a screen works without a network. */
export function isRouteOfflineAllowed(path: string): boolean {
  return path === '/' || OFFLINE_ROUTE_PREFIXES.some((prefix) => isUnder(path, prefix));
}
