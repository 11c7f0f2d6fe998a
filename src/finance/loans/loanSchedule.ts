import { todayLocal } from '#core/dates.ts';
import { monthAfter, monthsBetween } from '#finance/months.ts';

/** What the instalments of a loan follow from. The interest is flat: a share of the whole principal. */
export interface LoanTerms {
  principal: number;
  /** Percent a year. */
  interestRate: number;
  /** "YYYY-MM-DD"; its day doesn't count. */
  startDate: string;
  termMonths: number;
}

export interface LoanScheduleRow {
  /** From 1. */
  period: number;
  date: string;
  principal: number;
  interest: number;
  total: number;
  /** Of the principal, after this instalment. */
  remaining: number;
}

const interestOf = ({ principal, interestRate, termMonths }: LoanTerms) =>
  ((interestRate / 100) * principal * termMonths) / 12;

/** One instalment a month, all alike; the first is due a month after the start. Nothing is rounded. */
export function computeLoanSchedule(loan: LoanTerms): LoanScheduleRow[] {
  const { principal, startDate, termMonths } = loan;
  const interest = interestOf(loan) / termMonths;
  const part = principal / termMonths;
  return Array.from({ length: termMonths }, (_, index) => ({
    period: index + 1,
    date: monthAfter(startDate, index + 1),
    principal: part,
    interest,
    total: part + interest,
    remaining: (principal * (termMonths - index - 1)) / termMonths,
  }));
}

/** How many instalments have fallen due by now; it may be more than there are. */
export function getLoanElapsed({ startDate }: Pick<LoanTerms, 'startDate'>): number {
  return Math.max(0, monthsBetween(startDate, todayLocal()));
}

/**
 * A loan as the calendar has it: what its instalments come to, and how far they have gone. One that was paid
 * before its time owes nothing more.
 */
export function getLoanSummary(loan: LoanTerms & { status: 'aktif' | 'lunas' }) {
  const { principal, startDate, termMonths, status } = loan;
  const elapsed = getLoanElapsed(loan);
  const totalInterest = interestOf(loan);
  const totalPayable = principal + totalInterest;
  const monthlyPayment = termMonths > 0 ? totalPayable / termMonths : 0;
  const paid = status === 'lunas' ? totalPayable : Math.min(elapsed, termMonths) * monthlyPayment;
  const endDate = monthAfter(startDate, termMonths);
  return {
    elapsed,
    totalInterest,
    totalPayable,
    monthlyPayment,
    paid,
    remaining: Math.max(0, totalPayable - paid),
    pct: totalPayable > 0 ? (paid / totalPayable) * 100 : 0,
    endDate,
    isOverdue: status === 'aktif' && endDate < todayLocal(),
  };
}
