import type { CountedItem, OpnameProduct, StockOpnameItem } from '#inventory/stockTakes/stockTakes.ts';
import { normalCode } from '#scanner/scannedCode.ts';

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

/** What was typed for each line. Only digits count; an emptied field takes its line out of the count. */
export type Counts = Record<string, string>;

export const MOST = 9_999_999;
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

export const countsOf = (items: StockOpnameItem[]): Counts =>
  Object.fromEntries(
    items.map(({ productId, variantId, actualQty }) => [keyOf(productId, variantId), String(actualQty)]),
  );

/** The digits of what was typed or pasted. */
export const readCount = (typed: string) => typed.replace(/\D/g, '').slice(0, String(MOST).length);

/** The number counted, or undefined for a line that was not. */
export const countOf = (counts: Counts, { key }: Pick<OpnameLine, 'key'>): number | undefined =>
  /^\d+$/.test(counts[key] ?? '') ? Number(counts[key]) : undefined;

export const differenceOf = (counts: Counts, line: OpnameLine): number | undefined => {
  const count = countOf(counts, line);
  return count === undefined ? undefined : count - line.system;
};

/**
 * The counted lines whose stock is another by now: what was sold since is still in their count. `lines` are
 * those that the user has seen while counting.
 */
export function movedLines(
  now: OpnameLine[],
  { lines, items, changes }: { lines: OpnameLine[]; items: StockOpnameItem[]; changes: Counts },
): OpnameLine[] {
  const then = new Map(
    items.map(({ productId, variantId, expectedQty }) => [keyOf(productId, variantId), expectedQty]),
  );
  for (const { key, system } of lines) if (changes[key] !== undefined) then.set(key, system);
  const counts = { ...countsOf(items), ...changes };
  return now.filter(
    (line) => countOf(counts, line) !== undefined && (then.get(line.key) ?? line.system) !== line.system,
  );
}

/** What the backend is sent: every line that was counted. */
export const countedItems = (lines: OpnameLine[], counts: Counts): CountedItem[] =>
  lines.flatMap((line) => {
    const actualQty = countOf(counts, line);
    const { productId, variantId, system } = line;
    return actualQty === undefined ? [] : { productId, variantId, expectedQty: system, actualQty };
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
