import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Fields } from './database.ts';
import { type Backend, startBackend } from './server.ts';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0, data: ':memory:', quiet: true });
});
afterAll(() => backend.close());

async function signIn(who: string) {
  const ask = async (method: string, path: string, body?: object, token?: string) => {
    const authorization: Record<string, string> = token ? { authorization: `Bearer ${token}` } : {};
    const answer = await fetch(`${backend.url}/api/v1${path}`, {
      method,
      headers: { 'content-type': 'application/json', ...authorization },
      body: body && JSON.stringify(body),
    });
    return { status: answer.status, body: await answer.json() };
  };
  const credentials = { email: `${who}@kalvoro.test`, password: 'kalvoro123' };
  const { accessToken } = (await ask('POST', '/auth/login', credentials)).body.data;
  return (method: string, path: string, body?: object) => ask(method, path, body, accessToken);
}

test("the operators' figures are those of the stores behind them", async () => {
  const ask = await signIn('operator');
  const read = async (path: string) => (await ask('GET', path)).body;
  const stores = (await read('/platform/stores?pageSize=1000')).data;
  const active = stores.filter((store: Fields) => store.isActive).length;
  const { data: overview } = await read('/platform/stats/overview');
  expect(overview).toMatchObject({ totalStores: stores.length, activeStores: active });
  const { data: brands } = await read('/platform/stats/stores-by-brand');
  expect(brands).toMatchObject({ total: stores.length, active });

  // One shop has stopped selling, and the platform's own store doesn't count.
  const { data: growth } = await read('/platform/stats/growth');
  expect(growth.weeklyActive.totalStores).toBe(stores.length - 1);
  expect(growth.churn.activity).toMatchObject({ lost: 1 });
  const month = 30 * 86_400_000;
  const joined = stores.filter((store: Fields) => Date.now() - Date.parse(store.createdAt) < month);
  const selling = joined.filter((store: Fields) => store.totalTransactions > 0);
  expect(growth.signupToFirstTx).toMatchObject({ signups: joined.length, withFirstTx: selling.length });
  const busiest = (await read('/platform/stores?sort=trx-desc')).data.map(
    (store: Fields) => store.totalTransactions,
  );
  expect(busiest).toEqual(busiest.toSorted((a: number, b: number) => b - a));
});
