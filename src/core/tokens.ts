import { readStored, readStoredJson, removeStored, writeStored } from '#core/storage.ts';

/** What the access token says; read, not verified: the backend does that. */
export interface TokenClaims {
  sub: string;
  role: string;
  exp: number;
}

/** A saved sign-in of this device, so that people who share it switch without a password. */
export interface Account {
  id: string;
  name: string;
  email: string;
  role: string;
  storeName?: string;
  accessToken: string;
  refreshToken: string;
  /** The backend refused it: only a new sign-in brings it back. */
  isOver?: boolean;
}

/** Whose work the device holds right now: every copy and every queued write is marked with it. */
export interface SessionScope {
  userId: string;
  storeId: string;
  outletId: string;
}

const ACCOUNTS_KEY = 'kalvoro_accounts';
const SCOPE_KEY = 'kalvoro_scope';

export const accessToken = () => readStored('accessToken');
export const refreshToken = () => readStored('refreshToken');

function writeTokenCookie(token: string | null) {
  if (typeof document === 'undefined') return;
  const secure = location.protocol === 'https:' ? '; Secure' : '';
  const age = token === null ? 0 : 2592000;
  // biome-ignore lint/suspicious/noDocumentCookie: the asynchronous store is missing in older web views, and the page may be left at once
  document.cookie = `accessToken=${token ?? ''}; path=/; max-age=${age}; SameSite=Lax${secure}`;
}

/** Makes a pair the active one. A missing refresh token removes the stored one: it was somebody else's. */
export function storeTokens(pair: { accessToken: string; refreshToken?: string | null }): void {
  writeStored('accessToken', pair.accessToken);
  if (pair.refreshToken) writeStored('refreshToken', pair.refreshToken);
  else removeStored('refreshToken');
  writeTokenCookie(pair.accessToken);
}

export function clearActiveTokens(): void {
  removeStored('accessToken');
  removeStored('refreshToken');
  writeTokenCookie(null);
}

function decodeClaims(token: string): TokenClaims | undefined {
  try {
    const payload = token.split('.')[1]!.replace(/-/g, '+').replace(/_/g, '/');
    const bytes = Uint8Array.from(atob(payload), (char) => char.charCodeAt(0));
    const claims = JSON.parse(new TextDecoder().decode(bytes));
    return claims && typeof claims === 'object' ? claims : undefined;
  } catch {
    return undefined;
  }
}

export function tokenClaims(): TokenClaims | undefined {
  const token = accessToken();
  return token ? decodeClaims(token) : undefined;
}

export function currentRoleFromToken(): string | undefined {
  return tokenClaims()?.role;
}

const FULL_ACCESS_ROLES = new Set(['owner', 'admin', 'super_admin', 'platform_owner']);

export function isFullAccessRole(role?: string | null): boolean {
  return FULL_ACCESS_ROLES.has((role ?? '').toLowerCase());
}

/** The scope that this page works for, as it is stored; empty once the page has given up its session. */
let pageScope: string | undefined;

/** Whether another tab has moved the device to another user, store or outlet since this page began. */
export function isOtherSession(): boolean {
  const stored = readStored(SCOPE_KEY);
  return stored !== null && pageScope !== undefined && stored !== pageScope;
}

/**
 * Undefined while nobody is signed in, while the user is not confirmed yet, and on a page that still
 * shows an earlier session: then nothing may be sent.
 */
export function sessionScope(): SessionScope | undefined {
  const scope = readStoredJson<SessionScope>(SCOPE_KEY);
  if (!scope || scope.userId !== tokenClaims()?.sub || isOtherSession()) return undefined;
  pageScope ??= JSON.stringify(scope);
  return scope;
}

export function setSessionScope(scope: SessionScope | undefined): void {
  pageScope = scope ? JSON.stringify(scope) : '';
  if (pageScope) writeStored(SCOPE_KEY, pageScope);
  else removeStored(SCOPE_KEY);
}

export function listAccounts(): Account[] {
  const accounts = readStoredJson<Account[]>(ACCOUNTS_KEY);
  return Array.isArray(accounts) ? accounts : [];
}

function saveAccounts(accounts: Account[]) {
  writeStored(ACCOUNTS_KEY, JSON.stringify(accounts));
}

/** The most recently used account comes first: it takes over when another signs out. */
export function upsertAccount(account: Account): void {
  saveAccounts([account, ...listAccounts().filter((other) => other.id !== account.id)]);
}

export function getAccount(id: string): Account | undefined {
  return listAccounts().find((account) => account.id === id);
}

export function removeAccount(id: string): void {
  saveAccounts(listAccounts().filter((account) => account.id !== id));
}

/**
 * Begins another session on this device. Until its user is confirmed, nothing that waits here may
 * leave with the new tokens.
 */
export function replaceSession(pair: { accessToken: string; refreshToken?: string | null }): void {
  setSessionScope(undefined);
  storeTokens(pair);
}

export function activateAccount(account: Account): void {
  replaceSession(account);
}

export function markAccountOver(id: string): void {
  saveAccounts(listAccounts().map((account) => (account.id === id ? { ...account, isOver: true } : account)));
}

/** Keeps the saved account in step with a renewed pair, so that switching back to it works. */
export function renewAccountTokens(spent: string, pair: { accessToken: string; refreshToken: string }): void {
  saveAccounts(
    listAccounts().map((account) => (account.refreshToken === spent ? { ...account, ...pair } : account)),
  );
}
