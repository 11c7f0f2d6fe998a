import { isBackendSilent } from '#core/api.ts';
import { readStoredJson, writeStored } from '#core/storage.ts';
import { accessToken, tokenClaims } from '#core/tokens.ts';
import { isRefusal } from '#offline/failures.ts';

function copyKeyOf(key: string): string | undefined {
  const user = tokenClaims()?.sub;
  return typeof user === 'string' ? `kalvoro_cache:${user}:${key}` : undefined;
}

/** Keeps what the signed-in user's next start needs when it gets no answer. */
export function keepForStart(key: string, value: unknown): void {
  const storageKey = copyKeyOf(key);
  if (storageKey) writeStored(storageKey, JSON.stringify(value));
}

export function keptForStart<T>(key: string): T | undefined {
  const storageKey = copyKeyOf(key);
  return storageKey ? readStoredJson<T>(storageKey) : undefined;
}

/** A dead connection can keep a request waiting for minutes, and the shop with it. */
const PATIENCE_MS = 5000;

/**
 * Reads something the app needs at its start, and gives this user's last copy of it when no answer
 * comes in time. The copies stand in device storage, which answers faster than the browser database.
 */
export async function withOfflineCache<T>(key: string, read: () => Promise<T>): Promise<T> {
  const copy = keptForStart<T>(key);
  const token = accessToken();
  const answer = read().then((value) => {
    // Another tab may have moved to another outlet meanwhile, and kept what holds there.
    if (token === accessToken()) keepForStart(key, value);
    return value;
  });
  if (copy === undefined) return answer;
  const inTime = new Promise<T>((resolve) => setTimeout(resolve, isBackendSilent() ? 0 : PATIENCE_MS, copy));
  return Promise.race([answer, inTime]).catch((failure) => {
    if (isRefusal(failure)) throw failure;
    return copy;
  });
}
