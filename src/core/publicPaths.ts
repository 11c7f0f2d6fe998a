/** Pages that work without a session: a 401 there is no reason to leave for the sign-in page. */
export const PUBLIC_PATHS = [
  '/login',
  '/register',
  '/magic',
  '/forgot-password',
  '/reset-password',
  '/bantuan',
  '/docs',
  '/pay',
  '/preview',
  '/privasi',
  '/syarat',
  '/tentang',
  '/company-profile',
  '/mitra-white-label',
  '/product/marketplace',
  '/public',
  '/madmin/login',
];

/** True for the path itself and what lies below it: "/pay" does not cover "/payroll". */
export function isUnder(path: string, prefix: string): boolean {
  return path === prefix || path.startsWith(prefix.endsWith('/') ? prefix : `${prefix}/`);
}

export function isPublicPath(path: string): boolean {
  return path === '/' || PUBLIC_PATHS.some((prefix) => isUnder(path, prefix));
}

/** Where somebody signs in who was on that page: the marketplace's panel has a sign-in of its own. */
export const signInPageFor = (path: string): string =>
  isUnder(path, '/madmin') ? '/madmin/login' : '/login';

export function trimTrailingSlash(path: string): string {
  return path.length > 1 && path.endsWith('/') ? path.slice(0, -1) : path;
}
