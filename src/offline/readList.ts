import { cacheGet, cacheSet } from '#offline/browserDb.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { currentScope } from '#offline/scope.ts';

/** Reads from the backend and keeps the answer on the device, unless the user has moved on meanwhile. */
export async function readAndKeep<T>(copyKeys: string[], read: () => Promise<T>): Promise<T> {
  const scope = currentScope();
  const value = await read();
  if (scope === currentScope()) for (const key of copyKeys) void cacheSet(key, value);
  return value;
}

/** Parameters that change how a list is shown, not what belongs to it. */
const VIEW_PARAMETERS = new Set(['page', 'limit', 'pageSize', 'perPage', 'sort']);

/** Whether a query asks for the list as it opens. Only that answer is worth keeping as the copy. */
export function isWholeList(query: Record<string, unknown>): boolean {
  const isFiltered = Object.entries(query).some(
    ([name, value]) => !VIEW_PARAMETERS.has(name) && value !== undefined && value !== null && value !== '',
  );
  return !isFiltered && Number(query.page ?? 1) === 1;
}

/**
 * Reads a list (or one record) that the device keeps a copy of. Without an answer from the backend
 * the copy stands in; a refusal is passed on. `query` is what the caller asks the backend for: the
 * unfiltered first page becomes the copy.
 */
export async function readList<T>(
  copyKey: string,
  query: Record<string, unknown>,
  read: () => Promise<T>,
): Promise<T> {
  try {
    return await readAndKeep(isWholeList(query) ? [copyKey] : [], read);
  } catch (failure) {
    const copy = isRefusal(failure) ? null : await cacheGet<T>(copyKey);
    if (copy === null) throw failure;
    return copy;
  }
}
