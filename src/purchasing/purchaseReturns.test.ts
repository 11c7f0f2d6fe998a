import { expect, test } from 'vitest';
import { debtProblem, type ReturnableLines, returnTotals } from '#purchasing/purchaseReturns.ts';

const item = { name: 'Beras', unit: 'pcs', returnableQty: 3, purchaseOrderItemId: 'a', costPrice: 1001 };
const lines = (returnedSubtotal: number, returnedTax: number): ReturnableLines => ({
  items: [item],
  tax: { amount: 1000, base: 3000, returnedSubtotal, returnedTax },
  hutang: { status: 'open', remaining: 1334.67 },
});

test.each([
  ['the first', lines(0, 0), { subtotal: 1001, tax: 333.67, total: 1334.67 }],
  [
    'the next, which evens out the rounding',
    lines(1001, 333.67),
    { subtotal: 1001, tax: 333.66, total: 1334.66 },
  ],
])('a return takes its part of the tax: %s', (_which, returnable, totals) => {
  expect(returnTotals(returnable, { a: 1 })).toEqual(totals);
});

test.each([
  [{ status: 'open', remaining: 1334.67 }, undefined],
  [{ status: 'open', remaining: 1334.66 }, 'hutangKurang'],
  [{ status: 'paid', remaining: 0 }, 'hutangLunas'],
  [null, 'noHutang'],
])('a return of 1,334.67 off the debt %o', (hutang, problem) => {
  expect(debtProblem({ ...lines(0, 0), hutang }, 1334.67)).toBe(problem);
});
