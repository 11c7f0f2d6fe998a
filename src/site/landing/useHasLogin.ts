import { useEffect, useState } from 'react';
import { accessToken } from '#core/tokens.ts';

/** Whether somebody has signed in on this device; the prerendered page speaks to strangers. */
export function useHasLogin(): boolean {
  const [hasLogin, setHasLogin] = useState(false);
  useEffect(() => setHasLogin(Boolean(accessToken())), []);
  return hasLogin;
}
