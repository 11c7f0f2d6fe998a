import { roundRupiah } from '#core/money.ts';
import { computeLoanSchedule } from '#finance/loans/loanSchedule.ts';
import { type LongTermLoan, toLoanView } from '#finance/loans/loans.ts';
import type { Fields } from '../database.ts';

interface Instalment {
  date: string;
  total: number;
  /** The part that pays the loan back; the rest is interest. */
  principal: number;
  /** What is left of the loan after it. */
  remaining: number;
}

/** A loan's instalments in whole rupiah. Their parts of the principal come to all of it. */
function instalmentsOf(loan: Fields): Instalment[] {
  const terms = toLoanView(loan as LongTermLoan);
  let before = terms.principal;
  return computeLoanSchedule(terms).map(({ date, total, remaining }) => {
    const left = roundRupiah(remaining);
    const principal = before - left;
    before = left;
    return { date, total: roundRupiah(total), principal, remaining: left };
  });
}

/** As many as it takes for what was not paid back otherwise. */
export const openInstalments = (loan: Fields): Instalment[] =>
  instalmentsOf(loan).filter(({ remaining }) => remaining >= loan.paidAmount);

/** What had been paid back of a loan before a day, as its instalments fell due. */
export const paidBefore = (loan: Fields, day: string): number =>
  instalmentsOf(loan)
    .filter(({ date }) => date < day)
    .reduce((sum, { principal }) => sum + principal, 0);
