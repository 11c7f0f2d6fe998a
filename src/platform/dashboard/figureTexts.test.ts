import { expect, test } from 'vitest';
import { formatHours, formatPct, timeAgo } from '#platform/dashboard/figureTexts.ts';

test.each([
  [null, '-'],
  [7.25, '7.3%'],
  [7, '7%'],
  [12.5, '13%'],
])('%s percent reads %s', (value, text) => {
  expect(formatPct(value)).toBe(text);
});

test.each([
  [null, '-'],
  [0.01, '1 menit'],
  [0.5, '30 menit'],
  [5, '5.0 jam'],
  [5.25, '5.3 jam'],
  [30, '30 jam'],
  [72, '3 hari'],
])('%s hours read %s', (hours, text) => {
  expect(formatHours(hours)).toBe(text);
});

test.each([
  [-60, '0 detik lalu'],
  [59, '59 detik lalu'],
  [90 * 60, '1j lalu'],
  [29 * 86_400, '29h lalu'],
  [45 * 86_400, '1 bln lalu'],
  [800 * 86_400, '2 thn lalu'],
])('%i seconds later it was %s', (seconds, text) => {
  const now = Date.parse('2027-01-01T00:00:00Z');
  expect(timeAgo(new Date(now - seconds * 1000).toISOString(), 'id', now)).toBe(text);
});

test('a date that is none has no age', () => expect(timeAgo('kemarin', 'id')).toBe(''));
