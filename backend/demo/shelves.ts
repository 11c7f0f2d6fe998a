import type { Database, Fields, Row } from '../database.ts';
import { drawProduct } from './pictures.ts';
import { SHELVES } from './products.ts';

/** Keeps a drawing and answers its address. */
export function picture(db: Database, svg: string, id: string): string {
  return db.saveFile({ type: 'image/svg+xml', name: `${id}.svg`, bytes: Buffer.from(svg) }, id);
}

/** Thirteen digits whose last one checks the others, as a scanner expects. */
function barcode(number: number): string {
  const digits = `8997${String(10_000_000 + number * 137)}`;
  const sum = [...digits].reduce((total, digit, at) => total + Number(digit) * (at % 2 ? 3 : 1), 0);
  return digits + ((10 - (sum % 10)) % 10);
}

export function addProducts(db: Database, storeId: string): void {
  const categories = db.table('categories', storeId);
  const [outlet] = db.table('outlets', storeId).all();
  const parents = new Map<string, Row>();
  let number = 0;
  for (const [path, entries] of Object.entries(SHELVES)) {
    const [top = '', sub] = path.split('/');
    const parent = parents.get(top) ?? categories.insert({ name: top, parentId: null });
    parents.set(top, parent);
    const category = sub ? categories.insert({ name: sub, parentId: parent.id }) : parent;
    for (const [name, price, costPrice, stock, shape, color, accent, extra = {}] of entries) {
      number += 1;
      const { variants, untracked, member, wholesaleTiers = [], ...fields } = extra;
      const sku = `TB-${String(number).padStart(3, '0')}`;
      db.table('products', storeId).insert({
        name,
        sku,
        barcode: untracked || variants ? null : barcode(number),
        description: null,
        categoryId: category.id,
        price,
        costPrice,
        minStock: 5,
        maxStock: null,
        allowNegativeStock: false,
        hasVariants: Boolean(variants),
        variants: variants ? addVariants(db, storeId, sku, variants, costPrice, outlet!.id) : [],
        stocks: untracked || variants ? null : { [outlet!.id]: stock },
        status: 'active',
        isPos: true,
        isOnline: number % 2 === 0,
        isMarketplace: false,
        initials: null,
        color: null,
        images: [picture(db, drawProduct(shape, color, accent), `produk-${number}`)],
        weight: null,
        weightUnit: 'gram',
        discountType: null,
        discountValue: null,
        loyaltyPoints: null,
        isPreorder: false,
        preorderDays: 7,
        customerLevelPrices: member ? [{ customerLevelId: 'member', price: member }] : [],
        wholesaleTiers: wholesaleTiers.map((tier: Fields, at: number) => ({
          id: `${sku}-${at}`,
          levelPrices: {},
          ...tier,
        })),
        ...fields,
      });
    }
  }
}

/** `choice` is one variant type with its values and their prices. */
function addVariants(
  db: Database,
  storeId: string,
  sku: string,
  choice: Fields,
  costPrice: number,
  outletId: string,
) {
  return Object.entries(choice).flatMap(([name, values]) => {
    const type = db.table('variant-types', storeId).insert({
      name,
      values: values.map(([value]: [string]) => ({ id: `${sku}-${value}`, value })),
    });
    return values.map(([value, price]: [string, number], at: number) => ({
      id: `${sku}-V${at + 1}`,
      sku: `${sku}-${value.slice(0, 2).toUpperCase()}`,
      price,
      costPrice,
      stocks: { [outletId]: 80 },
      variantValues: [{ ...type.values[at], variantTypeId: type.id, variantType: { id: type.id, name } }],
      levelPrices: [],
      wholesaleTiers: [],
    }));
  });
}
