import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ApiError, NoAnswer } from '#core/api.ts';
import { fakeBrowser } from '#core/testing/fakeBrowser.ts';
import { cachedCopy } from '#offline/browserDb.ts';
import { signInAs } from '#offline/testing/session.ts';
import { fetchAndCache } from '#reports/dashboard/dashboard.ts';
import { webAddress } from '#ui/overlays/handoff.ts';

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

test.each([undefined, '', 'undefined', '/orders', 'javascript:alert(1)', 'data:text/html,x'])(
  '%j is no address to open',
  (address) => expect(webAddress(address)).toBeUndefined(),
);
