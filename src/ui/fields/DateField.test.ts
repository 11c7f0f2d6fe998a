import { expect, it } from 'vitest';
import { toDateText } from '#core/dates.ts';
import { calendarPosition, readDay } from '#ui/fields/DateField.tsx';

it.each([
  ['2025-03-09', '2025-03-09'],
  ['2024-02-30', '2024-03-01'],
  ['', undefined],
  ['kemarin', undefined],
  ['2025-00-01', undefined],
  ['2025-03', undefined],
])('reads %j as the day %s', (text, day) => {
  const read = readDay(text);
  expect(read && toDateText(read)).toBe(day);
});

it.each([
  ['under the button', { left: 16, top: 100, bottom: 144 }, { left: 16, top: 148 }],
  ['inside the right edge', { left: 300, top: 100, bottom: 144 }, { left: 24, top: 148 }],
  ['above a button at the foot', { left: 16, top: 556, bottom: 600 }, { left: 16, top: 162 }],
  ['inside a window too low for either', { left: 16, top: 300, bottom: 344 }, { left: 16, top: 8 }],
])('opens the calendar %s', (_, button, position) => {
  expect(calendarPosition(button, { width: 360, height: 640 })).toEqual(position);
});
