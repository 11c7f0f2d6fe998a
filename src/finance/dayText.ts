import { localDayOf } from '#core/dates.ts';

const MONTHS = {
  cash: ['Jan', 'Feb', 'Mar', 'Apr', 'Mei', 'Jun', 'Jul', 'Agu', 'Sep', 'Okt', 'Nov', 'Des'],
  log: ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'],
  books: ['Jan', 'Feb', 'Mar', 'Apr', 'Mei', 'Jun', 'Jul', 'Agt', 'Sep', 'Okt', 'Nov', 'Des'],
};

function partsOf(date: string, screen: keyof typeof MONTHS) {
  const [year, month, day] = localDayOf(date).split('-').map(Number);
  return year && month && day ? { year, month: MONTHS[screen][month - 1], day } : undefined;
}

/** The day of a movement within its year, "7 Agu". The log of all movements writes "7 Aug". */
export function dayText(date: string, screen: 'cash' | 'log' = 'cash'): string {
  const parts = partsOf(date, screen);
  return parts ? `${parts.day} ${parts.month}` : '';
}

/** A day in the books: "7 Agt 2027". */
export function bookDay(date: string): string {
  const parts = partsOf(date, 'books');
  return parts ? `${parts.day} ${parts.month} ${parts.year}` : '';
}

/** A month in the books: "Agt 2027". */
export function bookMonth(date: string): string {
  const parts = partsOf(date, 'books');
  return parts ? `${parts.month} ${parts.year}` : '';
}
