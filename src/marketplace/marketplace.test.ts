import { expect, test } from 'vitest';
import { deriveCategorySlug } from '#marketplace/categories/marketplaceCategories.ts';
import { type CategoryCommission, inheritedRule, inRuleOrder } from '#marketplace/commission/commission.ts';
import { type MarketplacePaymentMethod, methodBody } from '#marketplace/methods/paymentMethods.ts';
import {
  type MarketplaceVoucher,
  marketplaceVoucherState,
} from '#marketplace/vouchers/marketplaceVouchers.ts';

test.each([
  ['Baju Pria', 'baju-pria'],
  ['Rumah & Tangga', 'rumah--tangga'],
  ['Elektronik ', 'elektronik-'],
  ['Café 24', 'caf-24'],
])('the address of %j is %j', (name, slug) => {
  expect(deriveCategorySlug(name)).toBe(slug);
});

test('a rule comes from the parent, or else from the default', () => {
  const category = (id: string, parentId: string | null, commissionPercent: number | null) =>
    ({ id, parentId, commissionPercent, name: id, isActive: true, productCount: 0 }) as CategoryCommission;
  const categories = [
    category('batik', 'fesyen', null),
    category('fesyen', null, 8),
    category('yatim', 'hilang', null),
    category('sayur', 'dapur', null),
    category('dapur', null, null),
  ];
  expect(inRuleOrder(categories).map(({ id }) => id)).toEqual(['fesyen', 'batik', 'yatim', 'dapur', 'sayur']);
  const rule = (at: number) => inheritedRule(categories[at]!, { categories, defaultPercent: 2.5 });
  expect([0, 2, 3].map(rule)).toEqual([
    { from: 'parent', percent: 8 },
    { from: 'default', percent: 2.5 },
    { from: 'default', percent: 2.5 },
  ]);
});

test('a text taken away from an account is sent empty, one that never was is not sent', () => {
  const type: MarketplacePaymentMethod['type'] = 'manual_tf';
  const form = { type, bankCode: 'BCA', bankName: 'BCA', isActive: true, accountNo: '' };
  expect(methodBody(form)).not.toHaveProperty('accountNo');
  expect(methodBody(form, { ...form, id: '1', accountNo: '8800' })).toMatchObject({
    accountNo: '',
    sortOrder: 0,
  });
});

const end = '2026-03-31T16:59:59.000Z';
const used: Partial<MarketplaceVoucher> = { quota: 100, usedCount: 100 };
test.each<[string, Partial<MarketplaceVoucher>, number, boolean, string]>([
  ['switched off, whatever else', { isActive: false, expiry: end, ...used }, 1, false, 'off'],
  ['over before it was used up', { expiry: end, ...used }, 1, false, 'exp'],
  ['used up', used, 0, false, 'habis'],
  ['of one use less', { quota: 100, usedCount: 99 }, 0, false, 'aktif'],
  ['for nobody', { quota: 0 }, 0, false, 'habis'],
  ['at its last instant, in the summary', { expiry: end }, 0, false, 'aktif'],
  ['at its last instant, among the vouchers', { expiry: end }, 0, true, 'exp'],
])('a voucher %s', (_what, fields, later, isOverAt, state) => {
  const voucher = {
    isActive: true,
    quota: null,
    usedCount: 0,
    expiry: null,
    ...fields,
  } as MarketplaceVoucher;
  expect(marketplaceVoucherState(voucher, Date.parse(end) + later, isOverAt)).toBe(state);
});
