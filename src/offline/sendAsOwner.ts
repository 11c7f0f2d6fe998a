import { apiFetch } from '#core/api.ts';
import { currentScope } from '#offline/scope.ts';

/**
 * Sends a write in the name of whoever is signed in now, and of nobody else. The REST client repeats
 * a request with the newest token when its own has expired, and that may be another outlet's: the
 * signal is read anew at each repeat, and then stops it.
 */
export function sendAsOwner<T>(
  method: 'POST' | 'PUT',
  path: string,
  body: unknown,
  timeout?: AbortSignal,
): Promise<T> {
  const scope = currentScope();
  return apiFetch<T>(path, {
    method,
    body: JSON.stringify(body),
    get signal() {
      return currentScope() === scope ? timeout : AbortSignal.abort();
    },
  });
}
