import { useSyncExternalStore } from 'react';
import { BASE_URL } from '#core/api.ts';
import { appPackageId, isNativeApp } from '#core/phone.ts';
import { readStoredJson, writeStored } from '#core/storage.ts';

/** The one store that a per-store branded app serves. */
export interface CustomAppIdentity {
  storeId: string;
  brandName: string;
  logoUrl: string | null;
  otaChannel: string | null;
}

export type CustomApp =
  | { kind: 'none' }
  /** Without an identity the app has not yet learnt which store it serves. */
  | { kind: 'custom'; packageId: string; identity: CustomAppIdentity | null };

type LockDecision = 'ok' | 'other-store' | 'unknown';

const NONE: CustomApp = { kind: 'none' };
const STORED = 'customApp';
const CUSTOM_PREFIXES = ['id.kalvoro.custom.', 'web:'];

function isCustomKey(key: string | undefined): key is string {
  return CUSTOM_PREFIXES.some((prefix) => key?.startsWith(prefix) && key.length > prefix.length);
}

const textOrNull = (value: unknown) => (typeof value === 'string' && value ? value : null);

function readIdentity(answer: unknown): CustomAppIdentity | null {
  if (!answer || typeof answer !== 'object') return null;
  const record = ('data' in answer ? answer.data : answer) as Record<string, unknown> | null;
  const storeId = textOrNull(record?.storeId);
  const brandName = textOrNull(record?.brandName);
  if (!record || !storeId || !brandName) return null;
  return {
    storeId,
    brandName,
    logoUrl: textOrNull(record.logoUrl),
    otaChannel: textOrNull(record.otaChannel),
  };
}

interface StoredApp {
  packageId: string;
  identity: CustomAppIdentity | null;
}

function readStoredApp(): StoredApp | undefined {
  const record = readStoredJson<StoredApp>(STORED);
  if (typeof record?.packageId !== 'string') return undefined;
  return { packageId: record.packageId, identity: readIdentity(record.identity) };
}

/** Set by the server of a custom app's web hosts. */
function hostKey(): string | undefined {
  if (isNativeApp()) return undefined;
  const marked = document.cookie.split(';').some((entry) => entry.trim() === 'customAppHost=1');
  return marked ? `web:${location.hostname.toLowerCase()}` : undefined;
}

function inCustomContext(): boolean {
  return typeof document !== 'undefined' && (isNativeApp() || hostKey() !== undefined);
}

async function lookUpIdentity(key: string): Promise<CustomAppIdentity | null> {
  const query = key.startsWith('web:')
    ? `host=${encodeURIComponent(key.slice(4))}`
    : `packageId=${encodeURIComponent(key)}`;
  try {
    const answer = await fetch(`${BASE_URL}/public/custom-app?${query}&_=${Date.now()}`, {
      cache: 'no-store',
      signal: AbortSignal.timeout(8000),
    });
    return answer.ok ? readIdentity(await answer.json()) : null;
  } catch {
    return null;
  }
}

const listeners = new Set<() => void>();
let snapshot: CustomApp | undefined;
let resolution: Promise<CustomApp> | undefined;

function asCustomApp(stored: StoredApp | undefined): CustomApp {
  return stored && isCustomKey(stored.packageId) ? { kind: 'custom', ...stored } : NONE;
}

function currentApp(): CustomApp {
  if (!snapshot) {
    const stored = inCustomContext() ? readStoredApp() : undefined;
    const key = inCustomContext() ? hostKey() : undefined;
    const identity = stored?.packageId === key ? (stored?.identity ?? null) : null;
    snapshot = asCustomApp(key ? { packageId: key, identity } : stored);
  }
  return snapshot;
}

async function runResolution(): Promise<CustomApp> {
  const stored = readStoredApp();
  const key = hostKey() ?? (await appPackageId().catch(() => undefined)) ?? stored?.packageId;
  const known = stored?.packageId === key ? (stored?.identity ?? null) : null;
  const identity = isCustomKey(key) ? ((await lookUpIdentity(key)) ?? known) : null;
  if (key) writeStored(STORED, JSON.stringify({ packageId: key, identity }));
  const app = asCustomApp(key ? { packageId: key, identity } : undefined);
  snapshot = app;
  for (const listener of listeners) listener();
  // An app that could not learn its store asks again at the next chance.
  if (app.kind === 'custom' && !app.identity) resolution = undefined;
  return app;
}

export function resolveCustomApp(): Promise<CustomApp> {
  if (!inCustomContext()) return Promise.resolve(NONE);
  resolution ??= runResolution();
  return resolution;
}

/** The answer for those who must decide now: the stored identity when there is one. */
export async function getCustomApp(): Promise<CustomApp> {
  if (!inCustomContext()) return NONE;
  const stored = readStoredApp();
  const usable = stored && (!isCustomKey(stored.packageId) || stored.identity);
  const running = resolveCustomApp();
  return usable ? currentApp() : running;
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  void resolveCustomApp();
  return () => listeners.delete(listener);
}

export function useCustomApp(): CustomApp {
  return useSyncExternalStore(subscribe, currentApp, () => NONE);
}

export function lockDecision(app: CustomApp, storeId: string | null | undefined): LockDecision {
  if (app.kind === 'none') return 'ok';
  if (!app.identity) return 'unknown';
  return app.identity.storeId === storeId ? 'ok' : 'other-store';
}

export function storeLockMessage(app: CustomApp, decision: LockDecision): string {
  if (decision === 'unknown') return 'Data aplikasi belum termuat. Sambungkan internet lalu coba lagi.';
  const brandName = app.kind === 'custom' ? app.identity?.brandName : undefined;
  return `Aplikasi ini khusus untuk ${brandName ?? 'toko terdaftar'}`;
}
