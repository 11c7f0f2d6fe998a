import { useQueryClient } from '@tanstack/react-query';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { renewSessionIfAging } from '#core/api.ts';
import { auth, type CurrentUser, type TokenGrant } from '#core/auth.ts';
import { getCustomApp, lockDecision, storeLockMessage } from '#core/customApp.ts';
import { setErrorReportCustomerId, setErrorReportStoreSlug } from '#core/errorReport.ts';
import { AuthContext, type AuthContextValue } from '#core/session.ts';
import {
  type Account,
  accessToken,
  activateAccount,
  clearActiveTokens,
  getAccount,
  listAccounts,
  refreshToken,
  removeAccount,
  replaceSession,
  sessionScope,
  setSessionScope,
  storeTokens,
  upsertAccount,
} from '#core/tokens.ts';
import { withOfflineCache } from '#offline/offlineCache.ts';

interface SessionState {
  user: CurrentUser | null;
  token: string | null;
  isLoading: boolean;
}

const SIGNED_OUT: SessionState = { user: null, token: null, isLoading: false };

/** Called only while the stored tokens are this user's. */
function accountFromUser(user: CurrentUser): Account {
  return {
    id: user.id,
    name: user.name,
    email: user.email,
    role: user.role,
    storeName: user.store?.name,
    accessToken: accessToken() ?? '',
    refreshToken: refreshToken() ?? '',
  };
}

function scopeOf(user: CurrentUser) {
  return { userId: user.id, storeId: user.store?.id ?? '', outletId: user.outlet?.id ?? '' };
}

/** Changes every time the person, the store or the outlet does. */
const identityOf = (user: CurrentUser | null) => (user ? Object.values(scopeOf(user)).join('/') : '');

/** An operator's visit to a store is not a sign-in of this device. */
function rememberAccount(user: CurrentUser) {
  if (!user.impersonatedBy) upsertAccount(accountFromUser(user));
}

const currentPair = () => ({ access: accessToken(), refresh: refreshToken(), scope: sessionScope() });

/** Puts the earlier pair back when a switch or sign-in fails half-way. */
function restorePair(pair: ReturnType<typeof currentPair>) {
  if (pair.access) storeTokens({ accessToken: pair.access, refreshToken: pair.refresh });
  else clearActiveTokens();
  setSessionScope(pair.scope);
}

/** Reads the shop's lists for offline work; nobody waits for it, and the first screens don't carry it. */
async function warmUpOffline() {
  const { syncAllOfflineData } = await import('#offline/warmUp.ts');
  await syncAllOfflineData();
}

/** The next person at this device gets no messages of this one's store. A dead network may not hold it up. */
async function endPush() {
  const ended = import('#shell/push.ts').then((push) => push.endPush()).catch(() => {});
  await Promise.race([ended, new Promise((resolve) => setTimeout(resolve, 1500))]);
}

/** Every identity change but a sign-in and an outlet switch starts the page anew. */
function leaveFor(path: string) {
  location.assign(path);
}

/** Holds the signed-in user, and is the only place where a session starts, changes or ends. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const queryClient = useQueryClient();
  const [session, setSession] = useState<SessionState>({ user: null, token: null, isLoading: true });
  const [accounts, setAccounts] = useState<Account[]>([]);
  const current = useRef(session);
  current.current = session;

  useEffect(() => {
    setErrorReportCustomerId(session.user?.id);
    setErrorReportStoreSlug(session.user?.store?.slug);
  }, [session.user]);

  useEffect(() => {
    let left = false;
    setAccounts(listAccounts());
    const token = accessToken();
    if (!token) {
      setSession(SIGNED_OUT);
      return;
    }
    Promise.all([withOfflineCache('me', auth.me), getCustomApp()])
      .then(([user, app]) => {
        if (left) return;
        const decision = lockDecision(app, user.store?.id);
        if (decision !== 'ok') {
          if (decision === 'other-store') removeAccount(user.id);
          clearActiveTokens();
          setSession(SIGNED_OUT);
          leaveFor('/login?terkunci=1');
          return;
        }
        setSessionScope(scopeOf(user));
        setSession({ user, token, isLoading: false });
        rememberAccount(user);
        setAccounts(listAccounts());
        renewSessionIfAging();
      })
      .catch(() => {
        if (!left) setSession(SIGNED_OUT);
      });
    return () => {
      left = true;
    };
  }, []);

  // Another tab may have switched the account, the store or the outlet: this one would go on
  // selling for the old one with the new one's token.
  useEffect(() => {
    const follow = async (event: StorageEvent) => {
      if (event.key !== 'accessToken' || current.current.isLoading) return;
      const before = identityOf(current.current.user);
      const user = event.newValue ? await auth.me().catch(() => undefined) : null;
      if (user !== undefined && identityOf(user) !== before) location.reload();
    };
    addEventListener('storage', follow);
    return () => removeEventListener('storage', follow);
  }, []);

  const value = useMemo<AuthContextValue>(() => {
    async function signIn(request: () => Promise<TokenGrant>): Promise<CurrentUser> {
      const app = await getCustomApp();
      if (lockDecision(app, undefined) === 'unknown') throw new Error(storeLockMessage(app, 'unknown'));
      const grant = await request();
      const before = currentPair();
      replaceSession(grant);
      const user = await auth.me().catch(() => grant.user);
      const decision = lockDecision(app, user?.store?.id ?? grant.store?.id);
      if (!user || decision !== 'ok') {
        restorePair(before);
        throw new Error(user ? storeLockMessage(app, decision) : 'Data akun belum termuat. Coba lagi.');
      }
      queryClient.clear();
      setSessionScope(scopeOf(user));
      rememberAccount(user);
      setAccounts(listAccounts());
      setSession({ user, token: grant.accessToken, isLoading: false });
      if (user.role !== 'courier') void warmUpOffline();
      return user;
    }

    return {
      ...session,
      accounts,
      login: (email, password) => signIn(() => auth.login({ email, password })),
      loginWithGoogle: (idToken) => signIn(() => auth.googleLogin(idToken)),

      logout() {
        if (session.user) removeAccount(session.user.id);
        const next = listAccounts()[0];
        queryClient.clear();
        if (next) {
          activateAccount(next);
          leaveFor('/dashboard');
          return;
        }
        clearActiveTokens();
        void endPush().then(() => leaveFor('/login'));
      },

      async switchOutlet(outletId) {
        const before = currentPair();
        const grant = await auth.switchOutlet(outletId);
        replaceSession({ ...grant, refreshToken: grant.refreshToken ?? before.refresh });
        let user: CurrentUser;
        try {
          user = await auth.me();
        } catch (failure) {
          restorePair(before);
          throw failure;
        }
        setSessionScope(scopeOf(user));
        rememberAccount(user);
        setAccounts(listAccounts());
        setSession({ user, token: grant.accessToken, isLoading: false });
        await queryClient.invalidateQueries();
        void warmUpOffline();
      },

      async refreshUser() {
        const user = await auth.me();
        setSession((state) => ({ ...state, user }));
      },

      switchAccount(userId) {
        const account = userId === session.user?.id ? undefined : getAccount(userId);
        if (!account) return;
        activateAccount(account);
        queryClient.clear();
        leaveFor('/dashboard');
      },

      addAccount: () => leaveFor('/login?add=1'),

      async impersonate(storeId) {
        replaceSession(await auth.impersonate(storeId));
        queryClient.clear();
        leaveFor('/dashboard');
      },

      exitImpersonation() {
        const operator = session.user?.impersonatedBy && getAccount(session.user.impersonatedBy.sub);
        if (operator) activateAccount(operator);
        else clearActiveTokens();
        queryClient.clear();
        leaveFor(operator ? '/sa/semua-toko' : '/login');
      },
    };
  }, [session, accounts, queryClient]);

  return <AuthContext value={value}>{children}</AuthContext>;
}
