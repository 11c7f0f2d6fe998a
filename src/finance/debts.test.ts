import { afterEach, expect, test, vi } from 'vitest';
import { computeHPStatus, type Debt, debtStats, paymentFor } from '#finance/debts.ts';

afterEach(() => vi.useRealTimers());

const debt = (amount: number, paidAmount: number, dueDate?: string): Debt => ({
  id: '1',
  type: 'hutang',
  entityType: 'other',
  entityName: 'Bu Tini',
  amount,
  paidAmount,
  dueDate,
  createdAt: '2027-01-01T00:00:00Z',
});

test('a debt is late from the day after it was due, however much of it is paid', () => {
  vi.useFakeTimers({ now: new Date('2027-03-10T05:00:00Z') });
  const cases: [Debt, string][] = [
    [debt(0, 0, '2027-01-01'), 'lunas'],
    [debt(1000, 1200, '2027-01-01'), 'lunas'],
    [debt(1000, 400, '2027-03-09'), 'jatuh-tempo'],
    [debt(1000, 400, '2027-03-10'), 'partial'],
    [debt(1000, 0, '2027-03-10T00:00:00Z'), 'belum'],
    [debt(1000, 0), 'belum'],
  ];
  for (const [one, status] of cases) expect(computeHPStatus(one)).toBe(status);
  expect(debtStats(cases.map(([one]) => one))).toEqual({
    total: 5000,
    remaining: 3000,
    overdue: 600,
    lunas: 2,
  });

  // An app that stays open for weeks goes on counting.
  vi.setSystemTime(new Date('2027-03-11T05:00:00Z'));
  expect(computeHPStatus(debt(1000, 400, '2027-03-10'))).toBe('jatuh-tempo');
});

test.each([
  [151_693, 151_693.25],
  [151_693.25, 151_693.25],
  [200_000, 151_693.25],
  [151_692, 151_692],
])('%d typed for a debt of 151,693.25 pays %d', (typed, paid) => {
  expect(paymentFor(debt(151_693.25, 0), typed)).toBe(paid);
});
