import { useQueryClient } from '@tanstack/react-query';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { isAccountAlive, renewSessionIfAging } from '#core/api.ts';
import { auth, type CurrentUser, type TokenGrant } from '#core/auth.ts';
import { getCustomApp, lockDecision, storeLockMessage } from '#core/customApp.ts';
import { setErrorReportCustomerId, setErrorReportStoreSlug } from '#core/errorReport.ts';
import { leaveFor } from '#core/leaveFor.ts';
import { signInPageFor } from '#core/publicPaths.ts';
import { AuthContext, type AuthContextValue } from '#core/session.ts';
import { removeStoredUnder } from '#core/storage.ts';
import {
  type Account,
  accessToken,
  activateAccount,
  clearActiveTokens,
  getAccount,
  isGoing,
  isOtherSession,
  listAccounts,
  markAccountOver,
  refreshToken,
  removeAccount,
  replaceSession,
  sessionScope,
  setRemembered,
  setSessionScope,
  upsertAccount,
} from '#core/tokens.ts';
import { forgetWayBack, takeWayBack } from '#core/wayBack.ts';
import { keepForStart, withOfflineCache } from '#offline/offlineCache.ts';
import { rememberNames } from '#offline/scope.ts';

/** Whoever signs out leaves no token of the API documentation behind either. */
const API_DOCS_KEYS = 'pos_api_doc';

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

/** An operator's visit to a store is not a sign-in of this device. */
function rememberAccount(user: CurrentUser) {
  if (!user.impersonatedBy) upsertAccount(accountFromUser(user));
}

/**
 * From here on the device works for this user. Tokens, place and the user's copy change in one go: a
 * start without a network would otherwise sell for the outlet before, with the tokens of this one.
 */
function beginSession(user: CurrentUser, grant: { accessToken: string; refreshToken?: string | null }) {
  replaceSession(grant);
  setSessionScope(scopeOf(user));
  rememberNames(user, user.outlet);
  keepForStart('me', user);
  rememberAccount(user);
}

const askUser = () => auth.me();

/** Who the device's tokens speak for. Another tab may change them while we ask. */
async function readUser(ask = () => withOfflineCache('me', askUser)): Promise<CurrentUser> {
  const token = accessToken();
  const user = await ask();
  return token === accessToken() ? user : readUser(ask);
}

/** Reads the shop's lists for offline work; nobody waits for it, and the first screens don't carry it. */
async function warmUpOffline() {
  const { syncAllOfflineData } = await import('#offline/warmUp.ts');
  await syncAllOfflineData();
}

/** The next person at this device gets no messages of this one's store. A dead network may not hold it up. */
async function endPush() {
  const ended = import('#shell/notifications/push.ts').then((push) => push.endPush()).catch(() => {});
  await Promise.race([ended, new Promise((resolve) => setTimeout(resolve, 1500))]);
}

/** How long the next account may take to show that it can still be used; then it is taken on trust. */
const PATIENCE_MS = 4000;

/** The account used last whose sign-in the backend still knows. */
async function findLivingAccount(): Promise<Account | undefined> {
  for (const account of listAccounts().filter(({ isOver }) => !isOver)) {
    const trust = new Promise<boolean>((resolve) => setTimeout(resolve, PATIENCE_MS, true));
    // Its tokens may have been renewed just now.
    if (await Promise.race([isAccountAlive(account), trust])) return getAccount(account.id) ?? account;
    markAccountOver(account.id);
  }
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
    Promise.all([readUser(), getCustomApp()])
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
        rememberNames(user, user.outlet);
        setSession({ user, token, isLoading: false });
        rememberAccount(user);
        setAccounts(listAccounts());
        renewSessionIfAging();
      })
      .catch(() => {
        if (left) return;
        // Another tab changed it meanwhile, and this one asked in vain.
        if (isOtherSession() && !isGoing()) return location.reload();
        setAccounts(listAccounts());
        setSession(SIGNED_OUT);
      });
    return () => {
      left = true;
    };
  }, []);

  // Another tab may have switched the account, the store or the outlet, also while the browser kept
  // this page for the way back: it can't sell any more, and starts anew.
  useEffect(() => {
    const beginAnew = () => {
      const { user, isLoading } = current.current;
      const hasChanged = isOtherSession() || (user ? !accessToken() : sessionScope() !== undefined);
      if (!isLoading && hasChanged) location.reload();
    };
    const follow = () => !isGoing() && beginAnew();
    const followWhenBack = ({ persisted }: PageTransitionEvent) => persisted && beginAnew();
    addEventListener('storage', follow);
    addEventListener('pageshow', followWhenBack);
    return () => {
      removeEventListener('storage', follow);
      removeEventListener('pageshow', followWhenBack);
    };
  }, []);

  const value = useMemo<AuthContextValue>(() => {
    async function signIn(request: () => Promise<TokenGrant>, isRemembered = true): Promise<CurrentUser> {
      const app = await getCustomApp();
      if (lockDecision(app, undefined) === 'unknown') throw new Error(storeLockMessage(app, 'unknown'));
      const grant = await request();
      const user = await auth.me(grant.accessToken).catch(() => grant.user);
      const decision = lockDecision(app, user?.store?.id ?? grant.store?.id);
      if (!user || decision !== 'ok')
        throw new Error(user ? storeLockMessage(app, decision) : 'Data akun belum termuat. Coba lagi.');
      queryClient.clear();
      setRemembered(user.id, isRemembered);
      beginSession(user, grant);
      setAccounts(listAccounts());
      setSession({ user, token: grant.accessToken, isLoading: false });
      void warmUpOffline();
      return user;
    }

    return {
      ...session,
      accounts,
      login: (email, password, isRemembered) => signIn(() => auth.login({ email, password }), isRemembered),
      loginWithGoogle: (idToken, isRemembered) => signIn(() => auth.googleLogin(idToken), isRemembered),

      logout() {
        if (session.user) removeAccount(session.user.id);
        removeStoredUnder(API_DOCS_KEYS);
        // Who closes the page while the next account is looked for has signed out all the same.
        addEventListener('pagehide', clearActiveTokens);
        // The next person begins at the first page.
        addEventListener('pagehide', forgetWayBack);
        void findLivingAccount().then(async (next) => {
          removeEventListener('pagehide', clearActiveTokens);
          if (session.token) auth.signOut(accessToken() ?? session.token);
          queryClient.clear();
          if (next) {
            activateAccount(next);
            return leaveFor('/dashboard');
          }
          clearActiveTokens();
          await endPush();
          leaveFor(signInPageFor(location.pathname));
        });
      },

      async switchOutlet(outletId) {
        const grant = await auth.switchOutlet(outletId);
        const user = await auth.me(grant.accessToken);
        beginSession(user, { ...grant, refreshToken: grant.refreshToken ?? refreshToken() });
        setAccounts(listAccounts());
        setSession({ user, token: grant.accessToken, isLoading: false });
        // The other outlet's figures never stand under this one's name, also when these can't be read.
        queryClient.removeQueries({ type: 'inactive' });
        await queryClient.invalidateQueries();
        await queryClient.resetQueries({ predicate: ({ state }) => state.status === 'error' });
        void warmUpOffline();
      },

      async refreshUser() {
        const user = await readUser(askUser);
        // Then the page starts anew for that one.
        if (isOtherSession()) return;
        keepForStart('me', user);
        const isSame = JSON.stringify(user) === JSON.stringify(current.current.user);
        if (!isSame) setSession((state) => ({ ...state, user }));
      },

      async switchAccount(userId) {
        const account = userId === session.user?.id ? undefined : getAccount(userId);
        if (!account) return true;
        if (!(await isAccountAlive(account))) {
          markAccountOver(userId);
          setAccounts(listAccounts());
          return false;
        }
        // Its tokens may have been renewed just now.
        activateAccount(getAccount(userId) ?? account);
        queryClient.clear();
        leaveFor(takeWayBack(userId) ?? '/dashboard');
        return true;
      },

      forgetAccount(userId) {
        removeAccount(userId);
        setAccounts(listAccounts());
      },

      addAccount: () => leaveFor('/login?add=1'),

      async impersonate(storeId) {
        replaceSession(await auth.impersonate(storeId));
        leaveFor('/dashboard');
      },

      exitImpersonation() {
        const operator = session.user?.impersonatedBy && getAccount(session.user.impersonatedBy.sub);
        if (operator) activateAccount(operator);
        else clearActiveTokens();
        leaveFor(operator ? '/sa/semua-toko' : '/login');
      },
    };
  }, [session, accounts, queryClient]);

  return <AuthContext value={value}>{children}</AuthContext>;
}
