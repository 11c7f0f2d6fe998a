import { productDefaults } from '../areas/catalog.ts';
import type { Database, Fields, Row } from '../database.ts';
import { drawProduct, type Shape } from './pictures.ts';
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
  // The first outlet's shelves are full, every further one's half.
  const outlets = db.table('outlets', storeId).all();
  const stocksOf = (stock: number) =>
    Object.fromEntries(outlets.map(({ id }, at) => [id, at ? Math.floor(stock / 2) : stock]));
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
        variants: variants
          ? addVariants(db, storeId, sku, variants, { costPrice, stocks: stocksOf(80) })
          : [],
        stocks: untracked || variants ? null : stocksOf(stock),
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
  common: { costPrice: number; stocks: Record<string, number> },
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
      ...common,
      variantValues: [{ ...type.values[at], variantTypeId: type.id, variantType: { id: type.id, name } }],
      levelPrices: [],
      wholesaleTiers: [],
    }));
  });
}

/** A short menu for the smaller shops. */
export function addMenu(
  db: Database,
  store: Row,
  category: string,
  menu: readonly (readonly [name: string, price: number, shape: Shape, color: string])[],
): void {
  const [outlet] = db.table('outlets', store.id).all();
  const { id: categoryId } = db.table('categories', store.id).insert({ name: category, parentId: null });
  for (const [at, [name, price, shape, color]] of menu.entries()) {
    db.table('products', store.id).insert({
      ...productDefaults,
      name,
      price,
      sku: `${store.slug.slice(0, 2).toUpperCase()}-${at + 1}`,
      costPrice: Math.round(price / 3),
      categoryId,
      stocks: { [outlet!.id]: 100 },
      isOnline: true,
      images: [picture(db, drawProduct(shape, color, '#E07B39'), `${store.slug}-${at + 1}`)],
    });
  }
}
