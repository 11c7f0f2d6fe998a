import { afterEach, expect, test, vi } from 'vitest';
import { computeLoanSchedule, getLoanSummary } from '#finance/loans/loanSchedule.ts';
import { toLoanView } from '#finance/loans/loans.ts';

afterEach(() => vi.useRealTimers());

test('a loan is paid back in equal parts, the first a month after its start', () => {
  // By hand: 12 % of 12 million for a year is 1.44 million; a twelfth of both is 1.12 million a month.
  const loan = { principal: 12_000_000, interestRate: 12, startDate: '2024-11-15', termMonths: 12 };
  const schedule = computeLoanSchedule(loan);
  const row = { principal: 1_000_000, interest: 120_000, total: 1_120_000 };
  expect(schedule).toHaveLength(12);
  expect(schedule[0]).toEqual({ ...row, period: 1, date: '2024-12-01', remaining: 11_000_000 });
  expect(schedule[1]).toEqual({ ...row, period: 2, date: '2025-01-01', remaining: 10_000_000 });
  expect(schedule[11]).toEqual({ ...row, period: 12, date: '2025-11-01', remaining: 0 });
  expect(computeLoanSchedule({ ...loan, termMonths: 0 })).toEqual([]);
});

test('a loan goes by the calendar, and is late from the second day of its last month', () => {
  const loan = { principal: 3000, interestRate: 0, startDate: '2024-11-30', termMonths: 3, status: 'aktif' };
  const on = (day: string) => {
    vi.useFakeTimers({ now: new Date(`${day}T12:00:00`) });
    const { elapsed, paid, remaining, pct, endDate, isOverdue } = getLoanSummary(loan as never);
    return [elapsed, paid, remaining, Math.round(pct), endDate, isOverdue];
  };
  expect(on('2024-10-31')).toEqual([0, 0, 3000, 0, '2025-02-01', false]);
  expect(on('2024-12-01')).toEqual([1, 1000, 2000, 33, '2025-02-01', false]);
  expect(on('2025-02-01')).toEqual([3, 3000, 0, 100, '2025-02-01', false]);
  expect(on('2025-02-02')).toEqual([3, 3000, 0, 100, '2025-02-01', true]);
});

test('a stored loan tells its term by its end', () => {
  const stored = {
    id: '1',
    name: 'KUR',
    lender: 'BRI',
    amount: 1000,
    paidAmount: 400,
    startDate: '2024-11-20T00:00:00Z',
    interestRate: 6,
  };
  const termOf = (endDate?: string) => toLoanView({ ...stored, endDate }).termMonths;
  expect([termOf('2025-02-01'), termOf('2024-11-01'), termOf()]).toEqual([3, 1, 36]);
  expect(toLoanView(stored)).toMatchObject({ status: 'aktif', principalLeft: 600, desc: 'KUR', type: '' });
  expect(toLoanView({ ...stored, paidAmount: 1000 }).status).toBe('lunas');
});
