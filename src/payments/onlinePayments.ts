const PAYMENTS = new Map([
  ['saldo', 'Saldo'],
  ['qris', 'QRIS'],
  ['ipaymu_qris', 'QRIS'],
  ['cod', 'Bayar di Tempat (COD)'],
  ['ewallet', 'E-Wallet'],
  ['transfer_bank', 'Transfer Bank'],
]);

const BANKS = new Map([
  ['bca', 'BCA'],
  ['bni', 'BNI'],
  ['bri', 'BRI'],
  ['mandiri', 'Mandiri'],
  ['permata', 'Permata'],
  ['cimb', 'CIMB'],
]);

/** What buyers call a way to pay, by its code. */
export function onlinePaymentName(payment: string): string {
  const known = PAYMENTS.get(payment);
  if (known) return known;
  const account = /^(?:ipaymu_)?va_([a-z]+)$/.exec(payment)?.[1];
  if (account) return `${BANKS.get(account) ?? account.toUpperCase()} Virtual Account`;
  if (!payment.startsWith('mt_')) return payment;
  const bank = BANKS.get(payment.slice(3));
  return bank ? `Transfer Bank ${bank}` : 'Transfer Bank Manual';
}
