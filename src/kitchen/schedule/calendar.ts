import { addDays, parseDateText, toDateText } from '#core/dates.ts';
import type { SppgPlan } from '#kitchen/sppgRecords.ts';

// A month is written as its first day: "2027-01-01".

export const monthOf = (day: string) => `${day.slice(0, 7)}-01`;

export function shiftMonth(month: string, by: number): string {
  const first = parseDateText(month)!;
  return toDateText(new Date(first.getFullYear(), first.getMonth() + by, 1));
}

/** The month, the one before it and the one after it. */
export const monthsAround = (month: string) => [shiftMonth(month, -1), month, shiftMonth(month, 1)];

/** The first and the last day of these three. */
export const windowOf = (month: string) => ({
  startDate: shiftMonth(month, -1),
  endDate: addDays(shiftMonth(month, 2), -1),
});

/** The days of a month as a sheet of weeks from Sunday, with so many empty squares around them. */
export function sheetOf(month: string): { before: number; days: string[]; after: number } {
  const first = parseDateText(month)!;
  const count = new Date(first.getFullYear(), first.getMonth() + 1, 0).getDate();
  const before = first.getDay();
  return {
    before,
    days: Array.from({ length: count }, (_, index) => addDays(month, index)),
    after: (7 - ((before + count) % 7)) % 7,
  };
}

export function plansByDay(plans: SppgPlan[]): Map<string, SppgPlan[]> {
  const days = new Map<string, SppgPlan[]>();
  for (const plan of plans) {
    const day = plan.date.slice(0, 10);
    days.set(day, [...(days.get(day) ?? []), plan]);
  }
  return days;
}
