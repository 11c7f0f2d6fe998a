import { expect, it } from 'vitest';
import { isVoucherExpired } from '#promotions/vouchers.ts';

it.each([
  ['2027-01-10', false],
  ['2027-01-10T00:00:00.000Z', false],
  ['2027-01-09', true],
  [null, false],
])('on 10 January a voucher until %s is expired: %s', (expiry, expired) => {
  expect(isVoucherExpired({ expiry }, '2027-01-10')).toBe(expired);
});
