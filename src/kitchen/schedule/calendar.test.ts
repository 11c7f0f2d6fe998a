import { expect, test } from 'vitest';
import { plansByDay, sheetOf, windowOf } from '#kitchen/schedule/calendar.ts';
import type { SppgPlan } from '#kitchen/sppgRecords.ts';

test.each([
  ['2026-01-01', '2025-12-01', '2026-02-28'],
  ['2025-12-01', '2025-11-01', '2026-01-31'],
  ['2028-01-01', '2027-12-01', '2028-02-29'],
])('around %s lie the days from %s to %s', (month, startDate, endDate) => {
  expect(windowOf(month)).toEqual({ startDate, endDate });
});

test.each([
  ['2026-02-01', 0, 28, 0],
  ['2026-01-01', 4, 31, 0],
  ['2027-01-01', 5, 31, 6],
])('%s has %i empty squares before its %i days and %i after', (month, before, count, after) => {
  const sheet = sheetOf(month);
  expect([sheet.before, sheet.days.length, sheet.after]).toEqual([before, count, after]);
  expect(sheet.days.at(-1)).toBe(`${month.slice(0, 7)}-${count}`);
});

test('a plan stands on its day, also when its date has a time', () => {
  const plans = [
    { id: 'a', date: '2027-01-05T00:00:00.000Z' },
    { id: 'b', date: '2027-01-05' },
  ] as SppgPlan[];
  expect([...plansByDay(plans)]).toEqual([['2027-01-05', plans]]);
});
