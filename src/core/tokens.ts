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

const ACCOUNTS_KEY = 'kalvoro_accounts';

export const accessToken = () => readStored('accessToken');
export const refreshToken = () => readStored('refreshToken');

/** Without an age it ends with the browser. */
function writeCookie(name: string, value: string, age?: number) {
  if (typeof document === 'undefined') return;
  const secure = location.protocol === 'https:' ? '; Secure' : '';
  const ends = age === undefined ? '' : `; max-age=${age}`;
  // biome-ignore lint/suspicious/noDocumentCookie: the asynchronous store is missing in older web views, and the page may be left at once
  document.cookie = `${name}=${value}; path=/${ends}; SameSite=Lax${secure}`;
}

function writeTokenCookie(token: string | null) {
  if (token === null) return writeCookie('accessToken', '', 0);
  const isBrief = briefUsers().includes(decodeClaims(token)?.sub ?? '');
  writeCookie('accessToken', token, isBrief ? undefined : 2592000);
}

/** The ids of users who don't want to be remembered: their sign-in ends with the browser. */
const BRIEF_KEY = 'kalvoro_brief_users';
/** A cookie that lasts as long as the browser is open. */
const OPEN_MARK = 'kalvoroOpen';

const briefUsers = () => readStoredJson<string[]>(BRIEF_KEY) ?? [];

export function setRemembered(userId: string, isRemembered: boolean): void {
  const others = briefUsers().filter((id) => id !== userId);
  writeStored(BRIEF_KEY, JSON.stringify(isRemembered ? others : [...others, userId]));
  if (!isRemembered) writeCookie(OPEN_MARK, '1');
}

/** For the start of a page: the next person at a shared computer must not be inside the shop. */
export function endBriefSessions(): void {
  const users = briefUsers();
  if (users.length === 0 || document.cookie.includes(`${OPEN_MARK}=1`)) return;
  if (users.includes(tokenClaims()?.sub ?? '')) clearActiveTokens();
  for (const id of users) removeAccount(id);
  removeStored(BRIEF_KEY);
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

export function decodeClaims(token: string): TokenClaims | undefined {
  try {
    const payload = token.split('.')[1]!.replace(/-/g, '+').replace(/_/g, '/');
    const bytes = Uint8Array.from(atob(payload), (char) => char.charCodeAt(0));
    const claims = JSON.parse(new TextDecoder().decode(bytes));
    return claims && typeof claims === 'object' ? claims : undefined;
  } catch {
    return undefined;
  }
}

/** The token that was taken apart last: a screen asks for its claims many times with each tap. */
let known: { token: string | null; claims?: TokenClaims } = { token: null };

export function tokenClaims(): TokenClaims | undefined {
  const token = accessToken();
  if (token !== known.token) known = { token, claims: token ? decodeClaims(token) : undefined };
  return known.claims;
}

export function currentRoleFromToken(): string | undefined {
  return tokenClaims()?.role;
}

/** Whether a role is one of these: the backend spells them in either letter case. */
export const isRole = (role: string | null | undefined, ...names: string[]): boolean =>
  names.includes(role?.toLowerCase() ?? '');

export const isFullAccessRole = (role?: string | null): boolean =>
  isRole(role, 'owner', 'admin', 'super_admin', 'platform_owner');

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

export function markAccountOver(id: string): void {
  saveAccounts(listAccounts().map((account) => (account.id === id ? { ...account, isOver: true } : account)));
}

/** Keeps the saved account in step with a renewed pair, so that switching back to it works. */
export function renewAccountTokens(spent: string, pair: { accessToken: string; refreshToken: string }): void {
  saveAccounts(
    listAccounts().map((account) => (account.refreshToken === spent ? { ...account, ...pair } : account)),
  );
}
