import { describe, expect, it } from 'vitest';
import { categoryTree } from '#catalog/categoryTree.ts';
import type { PosCategory, PosProduct } from '#pos/posApi.ts';
import { lowerStock } from '#pos/products/cachedStock.ts';
import { bundleRow, filterRows, findRowByCode, productRow } from '#pos/products/posCatalog.ts';

const product = (id: string, fields: Partial<PosProduct> = {}): PosProduct => ({
  id,
  name: id,
  price: 1000,
  status: 'active',
  ...fields,
});

const categories: PosCategory[] = [
  { id: 'minuman', name: 'Minuman', parentId: null },
  { id: 'kopi', name: 'Kopi', parentId: 'minuman' },
  { id: 'yatim', name: 'Yatim', parentId: 'hilang' },
];
const rows = [
  bundleRow({ id: 'Paket', name: 'Paket', price: 5000, stock: 2, sku: 'PKT-01' }),
  ...[
    product('Kopi Susu', { categoryId: 'kopi', sku: 'KS-1', barcode: '8991', stock: 4 }),
    product('Teh', { categoryId: 'minuman', hasVariants: true, variants: [{ id: 'v', sku: 'TEH-BSR' }] }),
    product('Lama', { categoryId: 'yatim', sku: 'L-1', status: 'inactive' }),
  ].map(productRow),
];

describe('the product grid', () => {
  it.each([
    ['everything on sale, bundles first', '', '', ['Paket', 'Kopi Susu', 'Teh']],
    ['a top category with its children, without bundles', '', 'minuman', ['Kopi Susu', 'Teh']],
    ['a child alone', '', 'kopi', ['Kopi Susu']],
    ['a barcode', ' 8991 ', '', ['Kopi Susu']],
    ["a variant's code", 'teh-b', '', ['Teh']],
    ['a text across the end of the name and the code', 'susu ks', '', ['Kopi Susu']],
    ['words that stand apart', 'kopi ks-1', '', ['Kopi Susu']],
    ['nothing', 'gula', '', []],
  ])('shows %s', (_what, search, category, names) => {
    const shown = filterRows(rows, { search, category, tree: categoryTree(categories) });
    expect(shown.map(({ name }) => name)).toEqual(names);
  });

  it('finds by the whole code only, and also what is no longer on sale', () => {
    expect(findRowByCode(rows, ' pkt-01 ')?.name).toBe('Paket');
    expect(findRowByCode(rows, 'l-1')?.name).toBe('Lama');
    expect(findRowByCode(rows, '899')).toBeUndefined();
    expect(findRowByCode(rows, ' ')).toBeUndefined();
    const successor = productRow(product('Baru', { barcode: 'l-1' }));
    expect(findRowByCode([...rows, successor], 'L-1')?.name).toBe('Baru');
  });

  it('makes a category whose parent is gone a top category', () => {
    expect(categoryTree(categories).map(({ id }) => id)).toEqual(['minuman', 'yatim']);
  });
});

describe('the stock after a sale that waits to be sent', () => {
  it('is lower for each product and variant, and never below nothing', () => {
    const tea = product('Teh', {
      stock: 9,
      variants: [
        { id: 'kecil', stock: 5 },
        { id: 'besar', stock: 4 },
      ],
    });
    const shelves = [tea, product('Kopi', { stock: 1 }), product('Jasa', { stock: null })];
    const sold = [
      { productId: 'Teh', variantId: 'kecil', qty: 2 },
      { productId: 'Teh', variantId: 'besar', qty: 1 },
      { productId: 'Kopi', variantId: null, qty: 3 },
      { productId: 'Jasa', variantId: null, qty: 1 },
      { productId: '', variantId: null, qty: 1 },
    ];
    const left = lowerStock(shelves, sold);
    expect(left.map(({ stock }) => stock)).toEqual([6, 0, null]);
    expect(left[0]?.variants?.map(({ stock }) => stock)).toEqual([3, 3]);
  });
});
