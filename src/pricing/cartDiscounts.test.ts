import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { LARGEST_AMOUNT } from '#core/money.ts';
import { type CampaignTerms, type CartPricingInput, holdsOn, priceCart } from '#pricing/cartDiscounts.ts';
import type { VoucherTerms } from '#pricing/voucher.ts';
import { campaignNote, campaignNotesFor, catalogCampaignPrice } from '#promotions/campaignTexts.ts';

const line = (productId: string, categoryId: string | null, price: number, qty = 1) => ({
  productId,
  categoryId,
  price,
  qty,
});
const campaign = (terms: Partial<CampaignTerms> = {}): CampaignTerms => ({
  id: 'c',
  name: 'Promo',
  type: 'percent',
  value: 10,
  maxDiscount: null,
  minPurchase: 0,
  scope: 'all',
  scopeIds: [],
  ...terms,
});
const voucher = (terms: Partial<VoucherTerms> = {}): VoucherTerms => ({
  kind: 'diskon',
  potongan: 50_000,
  minBelanja: 0,
  categoryIds: [],
  ...terms,
});
/** 40,000 in all: 30,000 of drinks, 10,000 without a category. */
const cart = [line('tea', 'drinks', 10_000, 3), line('bag', null, 10_000)];

describe('campaigns', () => {
  it.each<[string, Partial<CampaignTerms>, number]>([
    ['a percentage of everything', {}, 4000],
    ['a percentage of a product', { scope: 'product', scopeIds: ['tea'] }, 3000],
    ['a product listed twice, once', { scope: 'product', scopeIds: ['tea', 'tea'] }, 3000],
    ['a percentage of a category', { scope: 'category', scopeIds: ['drinks', 'food'] }, 3000],
    ['nothing for an unknown scope', { scope: 'brand', scopeIds: ['tea'] }, 0],
    ['at most the cap', { maxDiscount: 2000 }, 2000],
    ['no cap of 0', { maxDiscount: 0 }, 4000],
    ['a fixed amount', { type: 'nominal', value: 5000, maxDiscount: 1 }, 5000],
    [
      'no more than the covered goods',
      { type: 'nominal', value: 35_000, scope: 'product', scopeIds: ['tea'] },
      30_000,
    ],
    [
      'no more than the covered goods by percent',
      { value: 130, scope: 'product', scopeIds: ['tea'] },
      30_000,
    ],
    [
      'nothing below the minimum of the whole cart',
      { minPurchase: 40_001, scope: 'product', scopeIds: ['tea'] },
      0,
    ],
    ['the full amount at the minimum', { minPurchase: 40_000 }, 4000],
    ['nothing for a value that is no number', { value: Number.NaN }, 0],
  ])('take off %s', (_, terms, discount) => {
    const priced = priceCart({ lines: cart, campaigns: [campaign(terms)] });
    expect(priced).toMatchObject({
      campaignDiscount: discount,
      campaign: discount ? { id: 'c', name: 'Promo' } : null,
    });
  });

  it('give the best one, and of equal ones the first', () => {
    const campaigns = [campaign({ id: 'a', value: 5 }), campaign({ id: 'b' }), campaign({ id: 'c' })];
    expect(priceCart({ lines: cart, campaigns }).campaign?.id).toBe('b');
  });
});

describe('vouchers', () => {
  it.each<[string, Partial<VoucherTerms>, Partial<CartPricingInput>, object]>([
    ['the rest of the eligible goods', { categoryIds: ['drinks'] }, {}, { voucherDiscount: 30_000 }],
    [
      'only what the campaign leaves',
      { categoryIds: ['drinks'] },
      { campaigns: [campaign({ type: 'nominal', value: 15_000 })] },
      { voucherDiscount: 25_000, voucherEligibleSubtotal: 30_000 },
    ],
    ['the delivery cost', { kind: 'ongkir' }, { shippingCost: 9000 }, { voucherDiscount: 9000 }],
    ['nothing without a delivery', { kind: 'ongkir' }, {}, { voucherDiscount: 0, voucherError: null }],
    [
      'nothing below its minimum',
      { minBelanja: 30_001, categoryIds: ['drinks'] },
      {},
      { voucherDiscount: 0, voucherError: 'minBelanja', voucherEligibleSubtotal: 30_000 },
    ],
    [
      'nothing from other categories, whatever the minimum',
      { minBelanja: 99_000, categoryIds: ['food'] },
      {},
      { voucherDiscount: 0, voucherError: 'category' },
    ],
    [
      'nothing from an empty cart',
      { minBelanja: 1 },
      { lines: [] },
      { subtotal: 0, voucherError: 'minBelanja' },
    ],
  ])('take off %s', (_, terms, input, expected) => {
    expect(priceCart({ lines: cart, voucher: voucher(terms), ...input })).toMatchObject(expected);
  });
});

it.each<[string, number, number, number]>([
  ['a price that is no number', Number.NaN, 2, 0],
  ['a quantity that is no number', 1000, Number.NaN, 0],
  ['a quantity of 0.1 + 0.2', 1000, 0.1 + 0.2, 300],
  ['an amount beyond every rupiah', 1e12, 1e9, LARGEST_AMOUNT],
])('sums up %s', (_, price, qty, subtotal) => {
  const priced = priceCart({ lines: [line('p', null, price, qty)], campaigns: [campaign({ value: 100 })] });
  expect(priced).toMatchObject({ subtotal, campaignDiscount: subtotal });
});

it('never takes off more than the goods and the delivery cost', () => {
  const ids = fc.constantFrom('a', 'b', 'c');
  const amount = fc.oneof(fc.integer({ min: 0, max: 200_000 }), fc.double({ min: 0, max: 1e7, noNaN: true }));
  const anyCampaign = fc.record({
    id: fc.string(),
    name: fc.string(),
    type: fc.constantFrom('percent', 'nominal'),
    value: amount,
    maxDiscount: fc.option(amount),
    minPurchase: amount,
    scope: fc.constantFrom('all', 'product', 'category'),
    scopeIds: fc.array(ids),
  });
  const input = fc.record({
    lines: fc.array(
      fc.record({ productId: ids, categoryId: fc.option(ids), price: amount, qty: fc.nat(50) }),
    ),
    campaigns: fc.array(anyCampaign),
    voucher: fc.record({
      kind: fc.constantFrom('diskon', 'ongkir'),
      potongan: amount,
      minBelanja: amount,
      categoryIds: fc.array(ids),
    }),
    shippingCost: amount,
  });
  fc.assert(
    fc.property(input, (cart) => {
      const { subtotal, campaignDiscount, voucherDiscount, voucherEligibleSubtotal } = priceCart(cart);
      const sum = cart.lines.reduce((total, { price, qty }) => total + price * qty, 0);
      expect(subtotal).toBeCloseTo(sum, 4);
      expect(campaignDiscount).toBeGreaterThanOrEqual(0);
      expect(voucherDiscount).toBeGreaterThanOrEqual(0);
      if (cart.voucher.kind === 'ongkir') {
        expect(campaignDiscount).toBeLessThanOrEqual(subtotal);
        expect(voucherDiscount).toBeLessThanOrEqual(cart.shippingCost + 1e-6);
      } else {
        expect(campaignDiscount + voucherDiscount).toBeLessThanOrEqual(subtotal + 1e-6);
        expect(voucherDiscount).toBeLessThanOrEqual(voucherEligibleSubtotal);
      }
    }),
  );
});

describe('campaigns in the catalogue', () => {
  it.each<[string, Partial<CampaignTerms>]>([
    ['Diskon 12.5%', { value: 12.5 }],
    ['Diskon 10% maks Rp20.000', { maxDiscount: 20_000 }],
    ['Diskon 10% min belanja Rp50.000, maks Rp20.000', { maxDiscount: 20_000, minPurchase: 50_000 }],
    ['Potongan Rp5.000 per belanja', { type: 'nominal', value: 5000 }],
    ['Potongan Rp5.000 untuk belanja min Rp50.000', { type: 'nominal', value: 5000, minPurchase: 50_000 }],
  ])('read "%s"', (note, terms) => {
    expect(campaignNote(campaign(terms))).toBe(note);
  });

  it('show in the price when they take a share off every unit, else as a note', () => {
    const campaigns = [
      campaign({ name: 'Ten' }),
      campaign({ name: 'Tea', value: 20, scope: 'product', scopeIds: ['tea'] }),
      campaign({ value: 50, maxDiscount: 1000 }),
      campaign({ value: 50, maxDiscount: 2000, scope: 'category', scopeIds: ['food'] }),
    ];
    expect(catalogCampaignPrice(10_000, { id: 'tea' }, campaigns)).toEqual({ price: 8000, name: 'Tea' });
    expect(catalogCampaignPrice(10_000, { id: 'bag' }, campaigns)).toEqual({ price: 9000, name: 'Ten' });
    expect(catalogCampaignPrice(0, { id: 'bag' }, campaigns)).toEqual({ price: 0, name: null });
    expect(campaignNotesFor([{ id: 'tea', categoryId: 'drinks' }], campaigns)).toEqual([
      'Diskon 50% maks Rp1.000',
    ]);
  });
});

it.each([
  [{ startDate: '2027-01-10', endDate: '2027-01-10T00:00:00.000Z' }, true],
  [{ startDate: '2027-01-11' }, false],
  [{ endDate: '2027-01-09' }, false],
  [{ startDate: null, endDate: null }, true],
])('whether a campaign of %o holds on 10 January: %s', (period, holds) => {
  expect(holdsOn('2027-01-10', period)).toBe(holds);
});
