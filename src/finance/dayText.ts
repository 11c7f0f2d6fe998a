import { localDayOf } from '#core/dates.ts';

const MONTHS = {
  cash: ['Jan', 'Feb', 'Mar', 'Apr', 'Mei', 'Jun', 'Jul', 'Agu', 'Sep', 'Okt', 'Nov', 'Des'],
  log: ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'],
};

/** The day of a record within its year, "7 Agu". The log of movements has months of its own: "7 Aug". */
export function dayText(date: string, screen: keyof typeof MONTHS = 'cash'): string {
  const [, month, day] = localDayOf(date).split('-').map(Number);
  return month && day ? `${day} ${MONTHS[screen][month - 1]}` : '';
}
