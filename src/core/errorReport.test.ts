import { beforeEach, expect, test, vi } from 'vitest';
import { fakeBrowser } from '#core/testing/fakeBrowser.ts';

const fetch = vi.fn(async (_address: string, _options: RequestInit) => new Response());

beforeEach(() => {
  fakeBrowser();
  vi.stubGlobal('navigator', { sendBeacon: () => false });
  vi.stubGlobal('fetch', fetch.mockClear());
});

async function reported(failure: unknown, extra?: Record<string, unknown>) {
  const { reportClientError } = await import('#core/errorReport.ts');
  await reportClientError('js_error', failure, extra);
  const [, options] = fetch.mock.calls[0] ?? [];
  return options && JSON.parse(String(options.body));
}

test('a report is cut to what the backend takes, and names the screen that the caller knows better', async () => {
  const failure = new Error('x'.repeat(5000));
  failure.stack = 'y'.repeat(30_000);
  const report = await reported(failure, { screen: '/pos' });
  expect(report).toMatchObject({ platform: 'web', screen: '/pos', extra: { screen: '/pos' } });
  expect([report.message.length, report.stackTrace.length]).toEqual([2000, 20_000]);
});

test.each([
  ['a text', 'putus', 'putus'],
  ['an object', { kode: 7 }, '{"kode":7}'],
  ['nothing', undefined, undefined],
])('%s that was thrown is told as it is', async (_name, thrown, message) => {
  const report = await reported(thrown);
  expect([report?.message, report?.stackTrace]).toEqual([message, undefined]);
});
