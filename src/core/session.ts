import { createContext, useContext } from 'react';
import type { CurrentUser } from '#core/auth.ts';
import { readStored } from '#core/storage.ts';
import type { Account } from '#core/tokens.ts';

export interface AuthContextValue {
  user: CurrentUser | null;
  token: string | null;
  /** True until the stored session has been checked. */
  isLoading: boolean;
  /** Why the backend doesn't let the stored session in, in its own words. */
  refusal?: string;
  accounts: Account[];
  /** Who isn't remembered is signed out with the end of the browser. */
  login: (emailOrPhone: string, password: string, isRemembered?: boolean) => Promise<CurrentUser>;
  loginWithGoogle: (idToken: string, isRemembered?: boolean) => Promise<CurrentUser>;
  logout: () => void;
  switchOutlet: (outletId: string) => Promise<void>;
  refreshUser: () => Promise<void>;
  /** False when that sign-in is over: the device stays with the present one. */
  switchAccount: (userId: string) => Promise<boolean>;
  /** Takes a saved account whose sign-in is over off this device. */
  forgetAccount: (userId: string) => void;
  addAccount: () => void;
  impersonate: (storeId: string) => Promise<void>;
  exitImpersonation: () => void;
}

export const AuthContext = createContext<AuthContextValue | null>(null);

export function useAuth(): AuthContextValue {
  const value = useContext(AuthContext);
  if (!value) throw new Error('useAuth must be used inside <AuthProvider>');
  return value;
}

/** An operator looks into a store: what its people have not read yet stays unread. */
export const useIsVisit = () => Boolean(useAuth().user?.impersonatedBy);

/** Where the device keeps when it last read the shop's lists for offline work. */
export const LAST_SYNC = 'offline-last-sync-at';

/** That time in milliseconds. */
export function getLastSyncTime(): number | null {
  const stored = readStored(LAST_SYNC);
  const time = stored ? Number(stored) : Number.NaN;
  return Number.isFinite(time) ? time : null;
}
