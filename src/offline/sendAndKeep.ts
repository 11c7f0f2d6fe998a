import { cacheChange } from '#offline/browserDb.ts';
import { isSoldHere, OFFLINE_RECORDS, POS_PRODUCTS } from '#offline/offlineRecords.ts';
import { engineOrNull } from '#offline/phone/engine.ts';
import { currentScope } from '#offline/scope.ts';

type Method = 'POST' | 'PUT' | 'DELETE';

interface Row {
  id: string;
  status?: string;
  isPos?: boolean | null;
}

/**
 * Sends a write of a record. Once it is answered, the device's copies follow it: the next read may get no answer,
 * and they would show the old record in its place.
 */
export async function sendAndKeep<T>(
  method: Method,
  path: string,
  body: object,
  send: () => Promise<T>,
): Promise<T> {
  const scope = currentScope();
  const answer = await send();
  // Nobody waits for it: whoever reads a copy from now on finds it changed.
  if (scope === currentScope()) void changeCopies(method, path, body, answer).catch(() => {});
  return answer;
}

async function changeCopies(method: Method, path: string, body: object, answer: unknown): Promise<void> {
  const [, list, own] = path.split('/');
  const record = Object.values(OFFLINE_RECORDS).find((one) => one.path === `/${list}`);
  const id = own ? decodeURIComponent(own) : (answer as Row | null)?.id;
  if (!record || !id) return;
  // Fields without a value were not sent.
  const sent = JSON.parse(JSON.stringify(body));
  const change = (rows: Row[]): Row[] => {
    if (method === 'PUT') return rows.map((row) => (row.id === id ? { ...row, ...sent } : row));
    const others = rows.filter((row) => row.id !== id);
    return method === 'POST' ? [{ ...sent, ...(answer as Row) }, ...others] : others;
  };
  if (record.copy) void changeCopy(record.copy, change);
  // The cashier would sell on at the old price. A new product may still get its variants.
  if (list === 'products' && method !== 'POST')
    void changeCopy(POS_PRODUCTS, (rows) => change(rows).filter(isSoldHere));
  const engine = await engineOrNull();
  if (record.domain) await engine?.change(record.domain, id, change);
}

/** A copy is either a plain list or a page of one. */
const changeCopy = (copy: string, change: (rows: Row[]) => Row[]) =>
  cacheChange<Row[] | { data: Row[] }>(copy, (kept) =>
    Array.isArray(kept) ? change(kept) : { ...kept, data: change(kept.data) },
  );
