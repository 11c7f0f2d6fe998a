import type { CurrentUser } from '#core/auth.ts';
import { takeWayBack } from '#core/wayBack.ts';

const LANDING: Record<string, string | undefined> = { courier: '/kurir', kalpay_ops: '/sa/kalpay' };

/** The first page of somebody with that role. */
export const landingOf = (role: string): string => LANDING[role] ?? '/dashboard';

/** Who was on the way to another page goes on there. */
export const pageAfterSignIn = ({ id, role }: Pick<CurrentUser, 'id' | 'role'>): string => {
  const back = takeWayBack(id);
  return LANDING[role] ?? back ?? '/dashboard';
};
