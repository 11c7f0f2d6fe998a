import { useEffect, useState } from 'react';
import type { refusedTo } from '#access/menuRights.ts';
import { useAuth } from '#core/session.ts';

let guard: typeof refusedTo | undefined;

/**
 * Tells where the signed-in user goes who may not be on an admin path. The rules know the whole menu, which
 * no first page carries: they are fetched while the account is still being read.
 */
export function useAccessRedirect(): (path: string) => string | undefined {
  const { user } = useAuth();
  const [, setFetched] = useState(guard !== undefined);
  useEffect(() => {
    if (guard) return;
    import('#access/menuRights.ts').then(
      ({ refusedTo }) => {
        guard = refusedTo;
        setFetched(true);
      },
      // Without a network only stored screens open, and the backend refuses what the role may not do.
      () => {},
    );
  }, []);
  return (path) => (user && guard ? guard(user, path) : undefined);
}
