import 'fake-indexeddb/auto';
import { afterEach, expect, test, vi } from 'vitest';
import { fakeBrowser } from '#core/testing/fakeBrowser.ts';
import { outboxAdd, outboxOwn } from '#offline/browserDb.ts';
import { correctSale } from '#offline/sales/correctSale.ts';
import { flushOfflineSales } from '#offline/sales/flushOfflineSales.ts';
import { signInAs } from '#offline/testing/session.ts';

afterEach(() => {
  vi.unstubAllGlobals();
});

test('sales that are corrected while they are sent once more go out as corrected', async () => {
  fakeBrowser();
  signInAs('ani');
  for (const [createdAt, id] of ['first', 'second'].entries())
    await outboxAdd({
      id,
      body: { items: [], clientRef: id, customerId: 'deleted' },
      createdAt,
      status: 'error',
      total: 0,
    });
  const sent: string[] = [];
  let answerFirst = () => {};
  const isAnswered = new Promise<void>((answer) => {
    answerFirst = answer;
  });
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit = {}) => {
    if (!url.endsWith('/orders')) return Response.json({ success: true, data: [] });
    const { clientRef, customerId } = JSON.parse(String(body));
    sent.push(`${clientRef} ${customerId ?? 'guest'}`);
    await isAnswered;
    if (!customerId) return Response.json({ success: true, data: { id: clientRef } });
    return Response.json({ success: false, message: 'Pelanggan tidak ditemukan' }, { status: 404 });
  });

  const flush = flushOfflineSales();
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  const asGuest = (id: string) => correctSale(id, (order) => ({ ...order, customerId: undefined }));
  const corrections = [asGuest('first'), asGuest('second')];
  await new Promise((later) => setTimeout(later, 50));
  answerFirst();
  await Promise.all([flush, ...corrections]);
  await flushOfflineSales();
  // Whichever comes first.
  expect(sent.sort()).toEqual(['first deleted', 'first guest', 'second guest']);
  expect(await outboxOwn()).toEqual([]);
});
