import { readAllPages } from '#core/allPages.ts';
import { apiFetch, apiRemove, type PagedList, qs } from '#core/api.ts';
import { toNumber } from '#core/money.ts';
import type { LoanTerms } from '#finance/loans/loanSchedule.ts';
import { monthAfter, monthsBetween } from '#finance/months.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** A loan as the backend keeps it. */
export interface LongTermLoan {
  id: string;
  name: string;
  lender: string;
  type?: string | null;
  amount: number;
  /** Of the principal; interest is never booked here. */
  paidAmount: number;
  startDate: string;
  /** The first day of the month in which the term ends. */
  endDate?: string | null;
  interestRate: number;
  notes?: string | null;
}

/** A loan as the screens show it. */
export interface LoanView extends LoanTerms {
  id: string;
  creditor: string;
  type: string;
  desc: string;
  status: 'aktif' | 'lunas';
  /** Of the principal, as it was really paid. */
  principalLeft: number;
}

export interface LoanInput extends LoanTerms {
  creditor: string;
  type: string;
  desc: string;
}

export const LOANS_KEY = ['hutang-panjang'];
export const LOAN_TYPES = ['Bank', 'Koperasi', 'Lembaga Keuangan', 'Pribadi'];

/** For a loan that was stored without an end. */
const USUAL_TERM = 36;

export function toLoanView(loan: LongTermLoan): LoanView {
  const startDate = loan.startDate.slice(0, 10);
  const principal = toNumber(loan.amount);
  const principalLeft = Math.max(0, principal - toNumber(loan.paidAmount));
  return {
    id: loan.id,
    creditor: loan.lender,
    type: loan.type ?? '',
    principal,
    interestRate: toNumber(loan.interestRate),
    startDate,
    termMonths: loan.endDate ? Math.max(1, monthsBetween(startDate, loan.endDate)) : USUAL_TERM,
    desc: loan.notes ?? loan.name,
    status: principal > 0 && principalLeft === 0 ? 'lunas' : 'aktif',
    principalLeft,
  };
}

const pathOf = (id: string) => `/hutang-panjang/${encodeURIComponent(id)}`;

export const loansApi = {
  async list(): Promise<LoanView[]> {
    const loans = await readAllPages((page) =>
      apiFetch<PagedList<LongTermLoan>>(`/hutang-panjang${qs({ page, pageSize: 200 })}`),
    );
    return loans.map(toLoanView);
  },
  create: ({ creditor, type, principal, interestRate, startDate, termMonths, desc }: LoanInput) =>
    sendOnce<LongTermLoan>('POST', '/hutang-panjang', {
      name: desc || creditor,
      lender: creditor,
      type,
      amount: principal,
      startDate,
      endDate: monthAfter(startDate, termMonths),
      interestRate,
      notes: desc,
    }),
  payOff: ({ id, principalLeft }: LoanView) =>
    sendOnce('POST', `${pathOf(id)}/pay`, { amount: principalLeft }),
  remove: (id: string) => apiRemove(pathOf(id)),
};
