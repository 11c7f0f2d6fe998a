import { ALL_CATEGORIES, type CategoryBranch } from '#catalog/categoryTree.ts';
import { initialsOf, PRODUCT_COLOR } from '#catalog/productLook.ts';
import { toNumber } from '#core/money.ts';
import type { PosBundle, PosProduct } from '#pos/posApi.ts';

export const BUNDLE_COLOR = '#FEF3C7';
const UNTRACKED_STOCK = 99;

/** What the grid shows and the scanner finds: a product or a bundle. */
export interface GridRow {
  id: string;
  name: string;
  price: number;
  categoryId: string;
  imageUrl: string | null;
  color: string;
  initials: string;
  stock: number;
  isActive: boolean;
  hasVariants: boolean;
  isBundle: boolean;
  allowNegativeStock: boolean;
  /** Lower-cased, for the code lookup. */
  codes: string[];
  /** Lower-cased, for the search. */
  searchText: string;
}

const present = (texts: (string | null | undefined)[]) =>
  texts.filter((text): text is string => Boolean(text));
const lower = (text: string) => text.trim().toLowerCase();

export function bundleRow(bundle: PosBundle): GridRow {
  const codes = present([bundle.sku]);
  return {
    id: bundle.id,
    name: bundle.name,
    price: toNumber(bundle.price),
    categoryId: '',
    imageUrl: null,
    color: bundle.color || BUNDLE_COLOR,
    initials: bundle.initials || 'PKT',
    stock: toNumber(bundle.stock),
    isActive: true,
    hasVariants: false,
    isBundle: true,
    allowNegativeStock: false,
    codes: codes.map(lower),
    searchText: [bundle.name, ...codes].join(' ').toLowerCase(),
  };
}

export function productRow(product: PosProduct): GridRow {
  const codes = present([product.sku, product.barcode, ...(product.variants ?? []).map(({ sku }) => sku)]);
  return {
    id: product.id,
    name: product.name,
    price: toNumber(product.price),
    categoryId: product.categoryId || '',
    imageUrl: product.images?.[0] || null,
    color: product.color || PRODUCT_COLOR,
    initials: product.initials || initialsOf(product.name),
    stock: product.stock ?? UNTRACKED_STOCK,
    isActive: product.status === 'active',
    hasVariants: product.hasVariants ?? false,
    isBundle: false,
    // What is made once it is ordered never runs out.
    allowNegativeStock: (product.allowNegativeStock || product.isPreorder) ?? false,
    codes: codes.map(lower),
    searchText: [product.name, ...codes].join(' ').toLowerCase(),
  };
}

/** Variants have stocks of their own, which the row doesn't know; what is made for a later day needs none. */
export const isSoldOut = (row: GridRow, isPreOrder: boolean) =>
  !row.hasVariants && row.stock <= 0 && !row.allowNegativeStock && !isPreOrder;

/** The thing with exactly this code; one that the grid hides only when nothing on sale has it. */
export function findRowByCode(rows: readonly GridRow[], code: string): GridRow | undefined {
  const wanted = lower(code);
  if (!wanted) return undefined;
  const found = rows.filter((row) => row.codes.includes(wanted));
  return found.find(({ isActive }) => isActive) ?? found[0];
}

/** The rows that the grid shows for a chosen category and a search, whose words may stand apart in a name. */
export function filterRows(
  rows: readonly GridRow[],
  { search, category, tree }: { search: string; category: string; tree: readonly CategoryBranch[] },
): GridRow[] {
  const words = lower(search).split(/\s+/);
  const branch = tree.find(({ id }) => id === category);
  const wanted = new Set([category, ...(branch?.children ?? []).map(({ id }) => id)]);
  return rows.filter(
    (row) =>
      row.isActive &&
      (category === ALL_CATEGORIES || wanted.has(row.categoryId)) &&
      words.every((word) => row.searchText.includes(word)),
  );
}
