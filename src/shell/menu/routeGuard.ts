import type { CurrentUser } from '#core/auth.ts';
import { isUnder } from '#core/publicPaths.ts';
import { isRouteAllowed, limitingKeys } from '#shell/menu/navRules.ts';

/** Where a user who may not be on an admin path goes instead. */
export function refusedTo(user: CurrentUser, path: string): string | undefined {
  const role = user.role.toLowerCase();
  if (role === 'courier') return '/kurir';
  if (role === 'kalpay_ops')
    return isUnder(path, '/sa/kalpay') || path === '/menu' ? undefined : '/sa/kalpay';
  return isRouteAllowed(path, limitingKeys(user)) ? undefined : '/dashboard';
}
