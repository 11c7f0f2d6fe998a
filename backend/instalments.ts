import { computeLoanSchedule } from '#finance/loans/loanSchedule.ts';
import { type LongTermLoan, toLoanView } from '#finance/loans/loans.ts';
import { localDate } from './books.ts';
import type { Fields, Row } from './database.ts';

/** Money that paid an instalment of a loan, in its parts. */
export interface Instalment {
  loanId: string;
  date: string;
  principal: number;
  interest: number;
}

const wordsOf = (text: string): string[] => text.toLowerCase().match(/[a-z\d]{3,}/g) ?? [];

/** The loan that a movement says it paid off in part, by its lender, its name or the amount of an instalment. */
export function loanPaidBy({ type, description, amount, date }: Row, loans: Row[]): Row | undefined {
  if (type !== 'keluar' || !/cicil|angsur/i.test(description)) return undefined;
  const said = wordsOf(description);
  return loans.find((loan) => {
    const { lender, name = '', startDate, createdAt } = loan;
    if (localDate(startDate ?? createdAt) > localDate(date)) return false;
    const isNamed = wordsOf(`${lender} ${name}`).some((word) => said.includes(word));
    return isNamed || Math.abs(monthly(loan).total - amount) <= 1;
  });
}

/** What one month of a loan costs. */
function monthly(loan: Row): { interest: number; total: number } {
  const terms = toLoanView({ startDate: loan.createdAt, ...loan } as Fields as LongTermLoan);
  return computeLoanSchedule(terms)[0]!;
}

/** Splits what was paid: the interest of a month is a cost, the rest lowers the loan until nothing of it is left. */
export function splitInstalments(paid: Row[], loans: Row[]): Instalment[] {
  const left = new Map(loans.map(({ id, amount, paidAmount }) => [id, amount - paidAmount]));
  return paid.flatMap((move) => {
    const loan = loanPaidBy(move, loans);
    if (!loan) return [];
    const rest = left.get(loan.id)!;
    const principal = Math.max(0, Math.min(rest, move.amount - Math.round(monthly(loan).interest)));
    left.set(loan.id, rest - principal);
    return [{ loanId: loan.id, date: move.date, principal, interest: move.amount - principal }];
  });
}
