import type { CurrentUser } from '#core/auth.ts';
import { isUnder } from '#core/publicPaths.ts';
import { isRole } from '#core/tokens.ts';
import { takeWayBack } from '#core/wayBack.ts';

/** The page of those who have only one kind of work. */
function workPageOf(role: string): string | undefined {
  if (isRole(role, 'courier')) return '/kurir';
  if (isRole(role, 'kalpay_ops')) return '/sa/kalpay';
}

/** The first page of somebody with that role. */
export const landingOf = (role: string): string => workPageOf(role) ?? '/dashboard';

/** Who was on the way to another page goes on there; those with one kind of work only within it. */
export const pageAfterSignIn = ({ id, role }: Pick<CurrentUser, 'id' | 'role'>): string => {
  const back = takeWayBack(id);
  const work = workPageOf(role) ?? '/';
  return back && isUnder(back.split('?')[0]!, work) ? back : landingOf(role);
};
