import { useEffect } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { accessToken, currentRoleFromToken } from '#core/tokens.ts';
import { landingOf } from '#signIn/landing.ts';

/** The phone app begins at the bare address, and goes on to where one works or to the sign-in. */
export function NativeRootRedirect() {
  const { pathname, search } = useLocation();
  const navigate = useNavigate();

  // biome-ignore lint/correctness/useExhaustiveDependencies: it leads on once, from where the app began
  useEffect(() => {
    const isRoot = pathname === '/' || pathname === '';
    const work = isRoot ? landingOf(currentRoleFromToken() ?? '') : pathname + search;
    void navigate(accessToken() ? work : '/login', { replace: true });
  }, []);
  return null;
}
