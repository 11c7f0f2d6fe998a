import { expect, test } from 'vitest';
import { deductionsOf } from '#staff/payroll/payroll.ts';

test.each([
  ['a slip whose lines leave it out', [], 300_000, ['Potongan BON']],
  ['a slip that lists it already', [300_000], 300_000, ['Kasbon']],
  ['a fine beside it', [50_000], 300_000, ['Kasbon', 'Potongan BON']],
  ['a slip without one', [50_000], 0, ['Kasbon']],
])('an advance that was held back shows once: %s', (_slip, amounts, loanPayment, labels) => {
  const lines = amounts.map((amount) => {
    return { id: 'x', section: 'deduction' as const, code: 'x', label: 'Kasbon', amount };
  });
  const isListed = amounts.includes(loanPayment);
  const deducted = amounts.reduce((sum, amount) => sum + amount, isListed ? 0 : loanPayment);
  const slip = { lines, loanPayment, grossAmount: 2_000_000, netAmount: 2_000_000 - deducted };
  expect(deductionsOf(slip, 'Potongan BON').map(({ label }) => label)).toEqual(labels);
});
