import { addDays, todayLocal } from '#core/dates.ts';
import { typedAmount } from '#pos/payment/cashAmounts.ts';
import type { CreditTerms, PaymentMethod } from '#pos/payment/payment.ts';

const CREDIT_DAYS = 30;

/** What the cashier typed while selling on credit. */
export interface CreditEntries {
  dp: string;
  dpMethod: PaymentMethod;
  dueDate: string;
  note: string;
}

export const newCredit = (): CreditEntries => ({
  dp: '',
  dpMethod: 'tunai',
  dueDate: addDays(todayLocal(), CREDIT_DAYS),
  note: '',
});

export const termsOf = ({ dp, dueDate, note }: CreditEntries): CreditTerms => ({
  downPayment: typedAmount(dp),
  dueDate,
  note,
});
