const monthOf = (date: string) => {
  const [year = 0, month = 1] = date.split('-').map(Number);
  return year * 12 + month - 1;
};

/** Whole calendar months from one day's month to another's, whatever the days; below 0 for an earlier one. */
export const monthsBetween = (from: string, to: string) => monthOf(to) - monthOf(from);

/** The first day of the month that lies so many months after a day's own. */
export function monthAfter(date: string, months: number): string {
  const month = monthOf(date) + months;
  return `${Math.floor(month / 12)}-${String((month % 12) + 1).padStart(2, '0')}-01`;
}
