import { describe, expect, it } from 'vitest';
import { namesOf, planSave, type SaveStep } from '#catalog/productForm/planSave.ts';
import { type ProductEntries, productEntriesOf } from '#catalog/productForm/productEntries.ts';
import { NEW_VARIANT, removedVariants, withBulk } from '#catalog/productForm/variantEntries.ts';
import type { Product, ProductVariant } from '#catalog/products.ts';

const type = (id: string, ...values: string[]) => ({
  id,
  name: id,
  values: values.map((value) => ({ id: value, value })),
});
const types = [type('Ukuran', 'S', 'M', 'L'), type('Warna', 'Merah', 'Biru')];

const variant = (id: string, values: string[], fields: Partial<ProductVariant> = {}): ProductVariant => ({
  id,
  sku: id,
  price: 0,
  stock: 5,
  variantValues: values.map((value) => ({
    id: value,
    value,
    variantTypeId: types.find((one) => one.values.some((own) => own.id === value))?.id ?? 'hilang',
  })),
  ...fields,
});

const coffee: Product = {
  id: 'p1',
  name: 'Kopi',
  sku: 'K-1',
  barcode: '899',
  description: 'Enak',
  price: 5000,
  costPrice: 3000,
  stock: 7,
  minStock: 2,
  maxStock: 90,
  weight: 250,
  weightUnit: 'gram',
  loyaltyPoints: 3,
  categoryId: 'minuman',
  status: 'active',
};
const shirt: Product = {
  id: 'p2',
  name: 'Kaus',
  price: 50_000,
  hasVariants: true,
  status: 'active',
  variants: [
    variant('v-s', ['S', 'Merah'], { price: 50_000 }),
    variant('v-m', ['M', 'Merah'], {
      price: 55_000,
      priceDelivery: 60_000,
      levelPrices: [{ customerLevelId: 'emas', price: 45_000 }],
      wholesaleTiers: [{ minQty: 12, price: 40_000, levelPrices: {} }],
    }),
  ],
};

function plan(stored: Product | undefined, changed: Partial<ProductEntries>) {
  return planSave({ entries: { ...productEntriesOf(stored), ...changed }, types, stored });
}
const steps = (...args: Parameters<typeof plan>): SaveStep[] => plan(...args).slice(1) as SaveStep[];

describe('what a save sends of the product itself', () => {
  it('leaves out what a new product does not have', () => {
    const [{ body }, ...others] = plan(undefined, { name: ' Teh ', price: 4000, weight: null });
    expect(others).toEqual([]);
    expect(body).toMatchObject({ name: 'Teh', price: 4000, stock: 0, hasVariants: false, status: 'active' });
    for (const field of ['sku', 'costPrice', 'minStock', 'priceDineIn', 'loyaltyPoints', 'categoryId'])
      expect(body).not.toHaveProperty(field);
  });

  it.each([
    ['without a stock', {}, true],
    ['with one', { stock: 12 }, false],
    ['that its owner wants to run out', { allowNegativeStock: false }, false],
    [
      'with a variant that nobody counted',
      {
        hasVariants: true,
        chosenTypes: [{ typeId: 'Ukuran', valueIds: ['S', 'M'] }],
        variants: { S: { ...NEW_VARIANT, stock: 4 } },
      },
      true,
    ],
  ])('whether a new product %s is sold on at 0', (_, changed, allowNegativeStock) => {
    expect(plan(undefined, changed)[0].body).toMatchObject({ allowNegativeStock });
  });

  it('empties the fields that were cleared, and keeps the stock and the categories out of it', () => {
    const [{ body }] = plan(coffee, {
      sku: '',
      barcode: ' ',
      description: '',
      costPrice: 0,
      minStock: null,
      maxStock: null,
      weight: null,
      loyaltyPoints: null,
      categoryId: '',
    });
    expect(body).toMatchObject({
      sku: null,
      barcode: null,
      description: null,
      costPrice: null,
      minStock: 0,
      maxStock: null,
      weight: null,
      loyaltyPoints: null,
      priceDineIn: null,
    });
    expect(body).not.toHaveProperty('stock');
    expect(body).not.toHaveProperty('categoryId');
  });

  it('a category is sent only when it was chosen here, and a code that the backend made stays', () => {
    expect(plan(coffee, { name: 'Kopi Susu' })[0].body).not.toHaveProperty('categoryId');
    expect(plan(coffee, { categoryId: 'camilan' })[0].body).toMatchObject({ categoryId: 'camilan' });
    const entries = { ...productEntriesOf(), name: 'Kopi', price: 5000 };
    const [{ body }] = planSave({ entries, types, stored: coffee, isNew: true });
    expect(body).not.toHaveProperty('sku');
  });

  it('what was not touched here is not sent: another device may have changed it meanwhile', () => {
    const changed = (product: Product, fields: Partial<ProductEntries>) =>
      planSave({
        entries: { ...productEntriesOf(product), ...fields },
        types,
        stored: product,
        opened: product,
      })[0].body;
    expect(changed(coffee, { description: 'Pahit' })).toEqual({ description: 'Pahit', youtubeUrl: '' });
    expect(changed({ ...coffee, discountType: 'pct', discountValue: 10 }, { discountValue: 20 })).toEqual({
      discountType: 'pct',
      discountValue: 20,
      youtubeUrl: '',
    });
    expect(changed(shirt, { hasVariants: false, price: 60_000 })).toEqual({
      hasVariants: false,
      price: 60_000,
      youtubeUrl: '',
    });
  });

  it('a second attempt takes back what the first one sent, and leaves alone what others changed', () => {
    const [{ body }] = planSave({
      entries: { ...productEntriesOf(coffee), description: 'Pahit' },
      types,
      // The first attempt had another name, and somebody has set the price, the cost and the category since.
      stored: { ...coffee, name: 'Kopi Susu', price: 6000, costPrice: null, categoryId: 'kopi' },
      opened: coffee,
      sent: new Set(['name', 'youtubeUrl']),
    });
    expect(body).toEqual({ name: 'Kopi', description: 'Pahit', youtubeUrl: '' });
  });

  it('a second attempt leaves alone the variants and prices that others have changed or added', () => {
    const [small, medium] = shirt.variants!;
    const entries = productEntriesOf(shirt);
    const typed = { ...entries.variants, 'M|Merah': { ...entries.variants['M|Merah']!, price: 56_000 } };
    const form = { entries: { ...entries, variants: typed }, types, opened: shirt };
    const first = planSave({ ...form, stored: shirt });
    const now = {
      ...shirt,
      wholesaleTiers: [{ minQty: 6, price: 45_000, levelPrices: {} }],
      variants: [{ ...small!, price: 51_000 }, medium!, variant('v-l', ['L', 'Merah'])],
    };
    const [, ...again] = planSave({ ...form, stored: now, sent: new Set(namesOf(first)) });
    expect(again).toEqual([{ do: 'variant', id: 'v-m', body: { price: 56_000 } }]);
  });

  it('a discount counts only with a value, and never with variants', () => {
    const discount = { hasDiscount: true, discountType: 'pct', discountValue: 10 } as const;
    expect(plan(coffee, discount)[0].body).toMatchObject({ discountType: 'pct', discountValue: 10 });
    expect(plan(coffee, { ...discount, discountValue: null })[0].body).toMatchObject({ discountType: null });
    expect(plan(shirt, discount)[0].body).toMatchObject({ discountType: null, discountValue: null });
  });
});

describe('prices for members and large quantities', () => {
  const gold = { customerLevelId: 'emas', price: 4500 };
  const dozen = { minQty: 12, price: 4000, levelPrices: {} };
  const priced = { ...coffee, customerLevelPrices: [gold], wholesaleTiers: [dozen] };

  it.each<[string, Product, Partial<ProductEntries>, SaveStep[]]>([
    ['unchanged ones are not sent', priced, {}, []],
    [
      'removed ones are sent as empty lists',
      priced,
      { hasLevelPrices: false, hasTiers: false },
      [
        { do: 'levelPrices', prices: [] },
        { do: 'tiers', tiers: [] },
      ],
    ],
    [
      'a level without a price takes the product’s',
      coffee,
      { hasLevelPrices: true, levelPrices: [{ levelId: 'emas' }] },
      [{ do: 'levelPrices', prices: [{ customerLevelId: 'emas', price: 5000 }] }],
    ],
    [
      'a tier without a quantity would hold for every sale, so it is dropped',
      coffee,
      {
        hasTiers: true,
        tiers: [
          { id: 'a', minQty: 0, price: 3000, levelPrices: {} },
          { id: 'b', minQty: 12, price: 4000, levelPrices: { emas: 0 } },
        ],
      },
      [{ do: 'tiers', tiers: [dozen] }],
    ],
    [
      'a product that gets variants keeps what holds for them',
      priced,
      { hasVariants: true, chosenTypes: [] },
      [],
    ],
    [
      'with variants too, what was switched off goes',
      priced,
      { hasVariants: true, hasLevelPrices: false, hasTiers: false },
      [
        { do: 'levelPrices', prices: [] },
        { do: 'tiers', tiers: [] },
      ],
    ],
  ])('%s', (_what, stored, changed, expected) => {
    expect(steps(stored, changed)).toEqual(expected);
  });

  it('with variants, quantities of the product and of single variants stand side by side', () => {
    const both = {
      ...shirt,
      customerLevelPrices: [gold],
      wholesaleTiers: [{ ...dozen, minQty: 100 }, dozen],
    };
    expect(productEntriesOf(both).tiers.map(({ minQty, price }) => [minQty, price])).toEqual([
      [12, 4000],
      [100, 4000],
    ]);
    expect(steps(both, { name: 'Kaus polos' })).toEqual([]);
  });
});

describe('variants', () => {
  const sizes = (...valueIds: string[]) => [
    { typeId: 'Ukuran', valueIds },
    { typeId: 'Warna', valueIds: ['Merah'] },
  ];

  it('a new product gets each combination, the first type slowest, with a code of its values', () => {
    const chosenTypes = [
      { typeId: 'Ukuran', valueIds: ['S', 'M'] },
      { typeId: 'Warna', valueIds: ['Merah', 'Biru'] },
    ];
    const made = plan(undefined, {
      name: 'Kaus',
      hasVariants: true,
      chosenTypes,
      variants: { 'Merah|S': { ...NEW_VARIANT, price: 70_000, stock: 4 } },
    });
    expect(made[0].body).toMatchObject({ price: 70_000, hasVariants: true });
    expect(made[0].body).not.toHaveProperty('stock');
    expect(made.slice(1).map((step) => 'body' in step && step.body)).toEqual([
      { sku: 'S-Merah', price: 70_000, stock: 4, variantValueIds: ['S', 'Merah'] },
      { sku: 'S-Biru', price: 0, stock: 0, variantValueIds: ['S', 'Biru'] },
      { sku: 'M-Merah', price: 0, stock: 0, variantValueIds: ['M', 'Merah'] },
      { sku: 'M-Biru', price: 0, stock: 0, variantValueIds: ['M', 'Biru'] },
    ]);
  });

  it.each<[string, Partial<ProductEntries>, SaveStep[]]>([
    ['an unrelated change touches none of them', { name: 'Kaus polos' }, []],
    [
      'a size is added',
      { chosenTypes: sizes('S', 'M', 'L') },
      [
        {
          do: 'variant',
          body: { sku: 'L-Merah', price: 0, stock: 0, variantValueIds: ['L', 'Merah'] },
        },
      ],
    ],
    ['one that was unticked goes', { chosenTypes: sizes('S') }, [{ do: 'removeVariant', id: 'v-m' }]],
    [
      'special prices that were switched off are taken back',
      { hasServicePrices: false, hasLevelPrices: false, hasTiers: false },
      [{ do: 'variant', id: 'v-m', body: { priceDelivery: 0 }, levelPrices: [], tiers: [] }],
    ],
    [
      'all go with the switch',
      { hasVariants: false, chosenTypes: [], hasLevelPrices: false },
      [
        { do: 'removeVariant', id: 'v-s' },
        { do: 'removeVariant', id: 'v-m' },
      ],
    ],
  ])('%s', (_what, changed, expected) => {
    expect(steps(shirt, changed)).toEqual(expected);
  });

  it('one whose option was deleted stays, and so do all while the types are not known', () => {
    const old = { ...shirt, variants: [...shirt.variants!, variant('v-xl', ['XL', 'Merah'])] };
    expect(steps(old, { name: 'Kaus polos' })).toEqual([]);
    const [{ body }, ...others] = planSave({ entries: productEntriesOf(old), types: undefined, stored: old });
    expect(others).toEqual([]);
    expect(body).not.toHaveProperty('hasVariants');
  });

  it('goes on from what a broken-off save has left', () => {
    const entries: Partial<ProductEntries> = {
      name: 'Kaus',
      hasVariants: true,
      chosenTypes: sizes('S', 'M'),
      variants: { 'M|Merah': { ...NEW_VARIANT, price: 9000 } },
    };
    const stored: Product = {
      id: 'p9',
      name: 'Kaus',
      price: 0,
      hasVariants: true,
      variants: [variant('v1', ['S', 'Merah'], { sku: 'S-Merah', stock: 0 })],
    };
    const [first, ...others] = planSave({
      entries: { ...productEntriesOf(), ...entries },
      types,
      stored,
    });
    expect(first.do).toBe('update');
    expect(others).toMatchObject([{ do: 'variant', body: { variantValueIds: ['M', 'Merah'] } }]);
  });

  it('stay as they are when the store has deleted one of their types, and only new combinations are added', () => {
    const left = [types[0]!];
    const entries = productEntriesOf(shirt);
    expect(planSave({ entries, types: left, stored: shirt }).slice(1)).toEqual([]);
    const chosenTypes = [{ typeId: 'Ukuran', valueIds: ['S', 'M', 'L'] }];
    expect(planSave({ entries: { ...entries, chosenTypes }, types: left, stored: shirt }).slice(1)).toEqual([
      { do: 'variant', body: { sku: 'L', price: 0, stock: 0, variantValueIds: ['L'] } },
    ]);
  });

  it('of another set of types take the place of the old ones', () => {
    const chosenTypes = [{ typeId: 'Ukuran', valueIds: ['S', 'M'] }];
    const removed = removedVariants({ hasVariants: true, chosenTypes }, types, shirt.variants);
    expect(removed.map(({ id }) => id)).toEqual(['v-s', 'v-m']);
  });

  it('takes over what was typed for several, and nothing that was left empty', () => {
    const before = { ...NEW_VARIANT, price: 5000, costPrice: 3000, levelPrices: { emas: 4500 } };
    expect(withBulk(before, { ...NEW_VARIANT, price: 6000, levelPrices: { emas: 0, perak: 5500 } })).toEqual({
      ...before,
      price: 6000,
      levelPrices: { emas: 4500, perak: 5500 },
    });
  });
});
