import { expect, test, vi } from 'vitest';
import { shortAge, shortSpan } from '#core/dates.ts';

test.each([
  ['30 seconds', 30, 'baru saja'],
  ['a clock that is ahead', -500, 'baru saja'],
  ['59 minutes', 59 * 60, '59m'],
  ['an hour', 3600, '1j'],
  ['a minute short of a day', 24 * 3600 - 60, '23j'],
  ['a day', 24 * 3600, '1h'],
])('how long ago a message came: %s', (_what, seconds, text) => {
  vi.useFakeTimers({ now: Date.parse('2027-01-31T10:00:00Z') });
  const sent = new Date(Date.now() - seconds * 1000).toISOString();
  expect(shortAge(sent, 'baru saja')).toBe(text);
  vi.useRealTimers();
});

test('an hour and a day are not shortened alike in English', () => {
  expect([60, 47 * 60, 48 * 60].map((minutes) => shortSpan(minutes, 'en'))).toEqual(['1h', '1d', '2d']);
});

test('a conversation without a message has no age', () => {
  expect([shortAge('', 'baru saja'), shortAge(null, 'baru saja')]).toEqual(['', '']);
});
