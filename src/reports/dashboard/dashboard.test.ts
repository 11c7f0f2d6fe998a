import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ApiError, NoAnswer } from '#core/api.ts';
import { webAddress } from '#core/openLink.ts';
import { fakeBrowser } from '#core/testing/fakeBrowser.ts';
import { cachedCopy } from '#offline/browserDb.ts';
import { signInAs } from '#offline/testing/session.ts';
import { fetchAndCache } from '#reports/dashboard/dashboard.ts';

beforeEach(() => {
  fakeBrowser();
  signInAs('ani');
});
afterEach(() => vi.unstubAllGlobals());

test('the last figures stand in for a missing answer, with the time of them', async () => {
  const before = Date.now();
  expect(await fetchAndCache('today', async () => 12_500)).toEqual({ value: 12_500 });
  await vi.waitFor(async () => expect(await cachedCopy('today')).not.toBeNull());
  for (const failure of [new NoAnswer(), new ApiError(403, 'Tidak boleh')]) {
    const copy = await fetchAndCache('today', () => Promise.reject(failure));
    expect(copy.value).toBe(12_500);
    expect(copy.at).toBeGreaterThanOrEqual(before);
  }
  await expect(fetchAndCache('other', () => Promise.reject(new NoAnswer()))).rejects.toThrow(NoAnswer);
});

test('a slow answer takes the place of the last figures', async () => {
  await fetchAndCache('slow', async () => 1);
  await vi.waitFor(async () => expect(await cachedCopy('slow')).not.toBeNull());
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const shown: unknown[] = [];
  let arrive = (_: number) => {};
  const figures = fetchAndCache(
    'slow',
    () => new Promise<number>((resolve) => (arrive = resolve)),
    (late) => shown.push(late),
  );
  await vi.advanceTimersByTimeAsync(10_000);
  expect((await figures).value).toBe(1);
  arrive(2);
  vi.useRealTimers();
  await vi.waitFor(() => expect(shown).toEqual([{ value: 2 }]));
});

test.each([undefined, '', 'undefined', '/orders', 'javascript:alert(1)', 'data:text/html,x'])(
  '%j is no address to open',
  (address) => expect(webAddress(address)).toBeUndefined(),
);
