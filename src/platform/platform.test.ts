import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fakeBrowser } from '#core/testing/fakeBrowser.ts';
import { platformApi } from '#platform/platform.ts';

const sent = vi.fn<(path: string, init: RequestInit) => void>();

beforeEach(() => {
  fakeBrowser();
  sent.mockReset();
  vi.stubGlobal('fetch', async (url: string, init: RequestInit = {}) => {
    sent(url.replace(/^.*\/api\/v1/, ''), init);
    return new Response('{}', { headers: { 'content-type': 'application/json' } });
  });
});
afterEach(() => vi.unstubAllGlobals());

test('a key that reads like a path or a query stays one part of the path', async () => {
  const key = '../stores/x?a=b#c';
  const encoded = '..%2Fstores%2Fx%3Fa%3Db%23c';
  const cases: [Promise<unknown>, string][] = [
    [
      platformApi.saveCustomApp(key, { storeId: '1', brandName: 'Berkah' }),
      `/platform/custom-apps/${encoded}`,
    ],
    [platformApi.buildCustomApp(key), `/platform/custom-apps/${encoded}/build`],
    [platformApi.removeMarketplaceMember('m', key), `/platform/marketplaces/m/members/${encoded}`],
    [platformApi.getOtaPublish(key), `/platform/ota/publish/${encoded}`],
    [platformApi.getStoreCredit('0d1-ff'), '/platform/stores/0d1-ff/credit'],
  ];
  await Promise.all(cases.map(([answer]) => answer));
  expect(sent.mock.calls.map(([path]) => path)).toEqual(cases.map(([, path]) => path));
});
