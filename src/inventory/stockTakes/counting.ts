import type { CountedItem, OpnameProduct } from '#inventory/stockTakes/stockTakes.ts';
import { normalCode } from '#scanner/scannedCode.ts';
import { readDecimal } from '#ui/fields/readDecimal.ts';

/** One thing to count: a product, or one of its variants. */
export interface OpnameLine {
  key: string;
  productId: string;
  variantId: string | null;
  name: string;
  /** What a scanner may read on it, in lower case. */
  codes: string[];
  categoryId: string;
  category: string;
  /** The system's stock. */
  system: number;
}

export interface Count {
  /** Only digits count; an emptied field takes its line out of the count. */
  typed: string;
  /** The system's stock when it was counted: what was sold since is still in the count. */
  system: number;
}

export type Counts = Record<string, Count>;

export const LARGEST_COUNT = 9_999_999;
const keyOf = (productId: string, variantId: string | null) => `${productId}:${variantId ?? ''}`;

const codesOf = (...codes: (string | null | undefined)[]) =>
  codes.flatMap((code) => normalCode(code ?? '') || []);

export function countLines(products: OpnameProduct[]): OpnameLine[] {
  return products.flatMap((product): OpnameLine[] => {
    const { id, name, sku, barcode, stock, hasVariants, category, variants } = product;
    const shared = { productId: id, categoryId: category?.id ?? '', category: category?.name ?? '' };
    if (!hasVariants || variants.length === 0)
      return [
        {
          ...shared,
          key: keyOf(id, null),
          variantId: null,
          name,
          codes: codesOf(barcode, sku),
          system: stock,
        },
      ];
    return variants.map((variant) => ({
      ...shared,
      key: keyOf(id, variant.id),
      variantId: variant.id,
      name: `${name} · ${variant.name}`,
      codes: codesOf(variant.sku, barcode),
      system: variant.stock,
    }));
  });
}

export const countsOf = (items: CountedItem[]): Counts =>
  Object.fromEntries(
    items.map(({ productId, variantId, actualQty, expectedQty }) => [
      keyOf(productId, variantId),
      { typed: String(actualQty), system: expectedQty },
    ]),
  );

/** The counts that a phone has saved, and what the stock take held before. */
interface Save {
  counts: Counts;
  before: Counts;
}

export const NOTHING_SAVED: Save = { counts: {}, before: {} };

/** What was saved and stands by now as it did before: somebody who saved in the same moment has put it back. */
export function lostCounts({ counts, before }: Save, now: Counts): Counts {
  const at = (some: Counts, key: string) => some[key]?.typed ?? '';
  const lost = Object.entries(counts).filter(
    ([key, { typed }]) => typed !== at(before, key) && at(now, key) === at(before, key),
  );
  return Object.fromEntries(lost);
}

/** The whole pieces of what was typed or pasted. */
export function readCount(typed: string): string {
  const count = readDecimal(typed);
  return count === null ? '' : String(Math.trunc(count)).slice(0, String(LARGEST_COUNT).length);
}

/** The number counted, or undefined for a line that was not. */
export function countOf(counts: Counts, { key }: OpnameLine): number | undefined {
  const typed = counts[key]?.typed ?? '';
  return /^\d+$/.test(typed) ? Number(typed) : undefined;
}

export const differenceOf = (counts: Counts, line: OpnameLine): number | undefined => {
  const count = countOf(counts, line);
  return count === undefined ? undefined : count - line.system;
};

/** The counted lines whose stock is another by now. */
export const movedLines = (lines: OpnameLine[], counts: Counts): OpnameLine[] =>
  lines.filter((line) => countOf(counts, line) !== undefined && counts[line.key]!.system !== line.system);

/** What the backend is sent: every line that was counted. */
export const countedItems = (lines: OpnameLine[], counts: Counts): CountedItem[] =>
  lines.flatMap((line) => {
    const actualQty = countOf(counts, line);
    const { key, productId, variantId } = line;
    return actualQty === undefined
      ? []
      : { productId, variantId, expectedQty: counts[key]!.system, actualQty };
  });

/** The lines by their codes: a shop has thousands, and a scan must not look through them all. */
export function linesByCode(lines: OpnameLine[]): Map<string, OpnameLine[]> {
  const found = new Map<string, OpnameLine[]>();
  for (const line of lines)
    for (const code of new Set(line.codes)) found.set(code, [...(found.get(code) ?? []), line]);
  return found;
}

export const findLines = (byCode: Map<string, OpnameLine[]>, code: string) =>
  byCode.get(normalCode(code)) ?? [];
