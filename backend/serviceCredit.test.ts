import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Fields } from './database.ts';
import type { Backend } from './server.ts';
import { signIn, startDemo } from './testing/asking.ts';

let backend: Backend;
beforeAll(async () => {
  backend = await startDemo();
});
afterAll(() => backend.close());

test('a purchase of tokens reads the same in the store and at the operators, and comes in once', async () => {
  const { ask: owner } = await signIn(backend, 'pemilik');
  const { ask: operator } = await signIn(backend, 'platform');
  const buy = async (way: string, body: object) =>
    (await owner('POST', `/store/service-credit/${way}`, { amount: 100_000, ...body })).body.data;
  const read = async () => {
    const store = (await owner('GET', '/store/service-credit')).body.data;
    const seen = (await operator('GET', '/platform/stores/toko-berkah/credit')).body.data;
    expect(seen).toMatchObject({ balance: store.balance, reconciliation: { reconciled: true } });
    expect(seen.transactions.slice(0, 50)).toEqual(store.transactions);
    return store;
  };
  const before = (await read()).balance;

  const [account] = (await owner('GET', '/store/service-credit/bank-accounts')).body.data;
  const transfer = await buy('topup-manual', { bankAccountId: account.id });
  const viaBank = await buy('topup', { paymentMethod: 'bca' });
  const waiting = await read();
  expect(waiting.balance).toBe(before);
  expect(waiting.transactions.filter(({ status }: Fields) => status === 'pending')).toHaveLength(2);

  await operator('POST', `/platform/manual-topups/${transfer.id}/confirm`);
  // The store gives up just then: the tokens are there, and it hears so.
  expect((await owner('POST', `/store/service-credit/topup/${transfer.id}/cancel`)).status).toBe(409);
  // Its dialog was closed before the payment came.
  const paidAt = new Date(Date.now() - 60_000).toISOString();
  backend.db.table('topups').update(viaBank.id, { createdAt: paidAt });
  expect((await read()).balance).toBe(before + transfer.amount + viaBank.amount);

  const late = await buy('topup-manual', { bankAccountId: account.id });
  const paymentData = { ...late.paymentData, expiresAt: paidAt };
  backend.db.table('topups').update(late.id, { paymentData });
  expect((await read()).transactions[0]).toMatchObject({ id: late.id, status: 'failed' });
  expect((await operator('POST', `/platform/manual-topups/${late.id}/confirm`)).status).toBe(409);
});

test('a supplier that is switched off sells nothing: the next one does, at its price', async () => {
  const { ask: operator } = await signIn(backend, 'platform');
  const { ask: cashier } = await signIn(backend, 'kasir');
  const { ask: owner } = await signIn(backend, 'pemilik');
  const find = async (from: typeof owner, path: string) => {
    const { data } = (await from('GET', path)).body;
    return (data.products ?? data).find(({ name }: Fields) => name === 'Pulsa XL 10.000');
  };
  const channels = (await operator('GET', '/ppob/channels')).body.data;
  const turn = (slug: string, status: string) =>
    operator('PATCH', `/ppob/channels/${channels.find((one: Fields) => one.slug === slug).id}`, { status });
  const before = await find(owner, '/ppob/store/catalog');

  await turn('maxtop', 'inactive');
  // The other supplier asks 60 more; the platform and the store earn what they did.
  expect(await find(owner, '/ppob/store/catalog')).toMatchObject({
    cost: before.cost + 60,
    margin: before.margin,
  });
  expect((await find(cashier, '/ppob/pos/catalog')).price).toBe(before.price + 60);
  await turn('df-sumber', 'inactive');
  expect(await find(cashier, '/ppob/pos/catalog')).toBeUndefined();
  await turn('df-sumber', 'active');
  await turn('maxtop', 'active');
  expect(await find(owner, '/ppob/store/catalog')).toMatchObject({ cost: before.cost, enabled: true });
});
