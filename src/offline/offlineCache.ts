import { ApiError } from '#core/api.ts';
import { readStoredJson, writeStored } from '#core/storage.ts';
import { tokenClaims } from '#core/tokens.ts';

/** A refusal is the backend's own answer. Anything else, its breakdowns included, means "no answer". */
export function isRefusal(failure: unknown): boolean {
  return failure instanceof ApiError && failure.status < 500;
}

/**
 * Reads something the app needs at its start, and gives this user's last copy of it when no answer
 * comes. The copies stand in device storage, which answers faster than the browser database.
 */
export async function withOfflineCache<T>(key: string, read: () => Promise<T>): Promise<T> {
  const user = tokenClaims()?.sub;
  const storageKey = typeof user === 'string' ? `kalvoro_cache:${user}:${key}` : undefined;
  try {
    const value = await read();
    if (storageKey) writeStored(storageKey, JSON.stringify(value));
    return value;
  } catch (failure) {
    const copy = storageKey && !isRefusal(failure) ? readStoredJson<T>(storageKey) : undefined;
    if (copy === undefined) throw failure;
    return copy;
  }
}
