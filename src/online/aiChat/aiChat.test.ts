import { expect, test } from 'vitest';
import { replyQuota } from '#online/aiChat.ts';

test.each([
  ['79 of 100 used', { includedReplies: 100, repliesUsed: 79 }, 100, false, false],
  ['80 of 100 used', { includedReplies: 80, bundleReplies: 20, repliesUsed: 80 }, 100, true, false],
  ['all used, with credit', { includedReplies: 100, repliesUsed: 100, creditBalance: 500 }, 100, true, false],
  ['all used, without credit', { includedReplies: 100, repliesUsed: 100, creditBalance: 0 }, 100, true, true],
  ['none to use', { includedReplies: 0, repliesUsed: 0 }, 0, true, true],
])('replies: %s', (_what, org, total, warns, isBlocked) => {
  expect(replyQuota(org)).toEqual({ total, warns, isBlocked });
});
