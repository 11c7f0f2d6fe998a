import { afterEach, expect, test, vi } from 'vitest';
import { ApiError, NoAnswer } from '#core/api.ts';
import { type AppBuild, buildDownloadUrl, type TwaApp, versionText } from '#platform/apps/apps.ts';
import { brandingBody } from '#platform/apps/brandingBody.ts';
import { followJob } from '#platform/apps/followJob.ts';

afterEach(() => vi.useRealTimers());

test('a build leads to the file of its own format, wherever that is kept', () => {
  const both = { apkUrl: 'a.apk', aabUrl: 'https://files.test/a.aab' };
  const cases: [Partial<AppBuild>, string | undefined][] = [
    [{ ...both, format: 'apk' }, '/downloads/a.apk'],
    [{ ...both, format: 'aab' }, 'https://files.test/a.aab'],
    [{ format: 'apk', apkUrl: '/files/a b.apk' }, '/files/a b.apk'],
    [{ format: 'apk', apkUrl: 'kopi senja #2.apk' }, '/downloads/kopi%20senja%20%232.apk'],
    // Only the other file is there, which isn't what was asked for.
    [{ format: 'aab', apkUrl: 'a.apk' }, undefined],
  ];
  expect(cases.map(([build]) => buildDownloadUrl(build as AppBuild))).toEqual(cases.map(([, url]) => url));
  expect(versionText({ versionName: '1.2.0', versionCode: 12 })).toBe('v1.2.0 (vc12)');
  expect(versionText({ versionName: '1.2.0', versionCode: null })).toBe('v1.2.0');
});

test('saving the look of an app touches its package id only when that was edited', () => {
  const app = { appName: 'Kopi', appIconUrl: '/old.png', packageId: 'id.kopi' } as TwaApp;
  const cases: [typed: Parameters<typeof brandingBody>[1], icon: string | undefined, body: object][] = [
    [{ appName: '  ', packageId: ' id.kopi ' }, undefined, { appName: null, appIconUrl: '/old.png' }],
    [
      { appName: ' Senja ', packageId: '' },
      '/new.png',
      { appName: 'Senja', appIconUrl: '/new.png', appPackageId: null },
    ],
    [
      { appName: 'Kopi', packageId: 'id.senja' },
      undefined,
      { appName: 'Kopi', appIconUrl: '/old.png', appPackageId: 'id.senja' },
    ],
  ];
  for (const [typed, icon, body] of cases) expect(brandingBody(app, typed, icon)).toStrictEqual(body);
});

test('a job is followed through lost answers to its end, and no longer than anybody waits', async () => {
  vi.useFakeTimers();
  const follow = async (answers: (string | Error)[], mostReads = 300, isWanted = () => true) => {
    let reads = 0;
    const read = async () => {
      const answer = answers[Math.min(reads++, answers.length - 1)]!;
      if (answer instanceof Error) throw answer;
      return { status: answer };
    };
    const job = followJob({ read, pauseMs: 2000, mostReads, isWanted }).catch((failure) => failure);
    await vi.runAllTimersAsync();
    return [await job, reads];
  };
  const refusal = new Error('Sesi berakhir');
  const breakdown = new ApiError(503, 'Server sedang sibuk');
  const answers = ['queued', new NoAnswer(), 'running', breakdown, 'success'];
  expect(await follow(answers)).toEqual([{ status: 'success' }, 5]);
  expect(await follow(['failed'])).toEqual([{ status: 'failed' }, 1]);
  expect(await follow([refusal])).toEqual([refusal, 1]);
  expect(await follow(['running'], 5)).toEqual([undefined, 5]);
  let looks = 0;
  expect(await follow(['running'], 300, () => looks++ < 2)).toEqual([undefined, 2]);
});
