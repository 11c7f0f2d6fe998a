import { describe, expect, it } from 'vitest';
import { type CheckoutInput, computeCheckoutTotals } from '#pricing/checkoutTotals.ts';

describe('checkout totals', () => {
  const storeTax = { taxEnabled: true, taxRate: 11, taxIncluded: false, taxPosOverride: false };
  it.each<[string, Partial<CheckoutInput>, object]>([
    [
      'tax on top',
      { storeTax },
      { subtotal: 900, taxAmount: 99, total: 999, change: 1, remaining: 0, cashIn: 999 },
    ],
    [
      'tax inside',
      { storeTax: { ...storeTax, taxIncluded: true } },
      { taxAmount: 89, total: 900, taxIncluded: true },
    ],
    ['a rate sent as text', { storeTax: { ...storeTax, taxRate: '11' } }, { taxAmount: 99, taxRate: 11 }],
    [
      "the store's switched-off tax over the cashier's",
      { storeTax: { ...storeTax, taxEnabled: false }, clientTax: { taxAmount: 50, taxRate: 10 } },
      { taxAmount: 0, taxRate: null, total: 900 },
    ],
    [
      "the cashier's tax where the store allows it",
      { storeTax: { ...storeTax, taxPosOverride: true }, clientTax: { taxAmount: 90, taxRate: 10 } },
      { taxAmount: 90, taxRate: 10, taxIncluded: false, total: 990 },
    ],
    ['a payment that falls short', { amountPaid: 400 }, { change: -500, remaining: 500, cashIn: 400 }],
    [
      'a discount above the goods',
      { storeTax, discountAmount: 1000, amountPaid: 0 },
      { taxAmount: 0, total: -100, remaining: 0, cashIn: -100 },
    ],
    [
      'delivery and voucher as texts',
      { shippingCost: '100', voucherDiscount: 'x' },
      { shippingCost: 100, voucherDiscount: 0, total: 1000 },
    ],
    [
      'a discount on each unit',
      { items: [{ price: 450, qty: 2, discount: 50 }] },
      { subtotal: 800, items: [{ price: 450, qty: 2, discount: 50, subtotal: 800 }] },
    ],
  ])('hold for %s', (_, input, expected) => {
    expect(
      computeCheckoutTotals({ items: [{ price: 450, qty: 2 }], amountPaid: 1000, ...input }),
    ).toMatchObject(expected);
  });
});
