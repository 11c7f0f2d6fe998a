import type { ImportOutcome, ProductImportRow } from '#catalog/spreadsheet/importRows.ts';
import { readPrice } from '#catalog/spreadsheet/productSheet.ts';
import { layOutCells } from '#ui/cells/pastedCells.ts';
import { readDecimal } from '#ui/fields/readDecimal.ts';

export const BULK_FIELDS = ['name', 'sku', 'category', 'price', 'cost', 'stock'] as const;
export type BulkField = (typeof BULK_FIELDS)[number];

export interface BulkProductRow extends Record<BulkField, string> {
  key: number;
  photo?: File;
}

let lastKey = 0;

export function newBulkRow(): BulkProductRow {
  lastKey += 1;
  return { key: lastKey, name: '', sku: '', category: '', price: '', cost: '', stock: '' };
}

export const newBulkRows = (count: number) => Array.from({ length: count }, newBulkRow);

/** Rows that were kept on the device; their photos were not. */
export const revivedRows = (kept: BulkProductRow[]) =>
  kept.map((row) => ({ ...row, key: newBulkRow().key, photo: undefined }));

/** A row without anything is ignored, and one that lacks something or has a price that can't be read waits. */
export function stateOf(row: BulkProductRow): 'ready' | 'incomplete' | 'empty' {
  const has = (field: BulkField) => row[field].trim() !== '';
  const isRead = (text: string) => readPrice(text) !== undefined;
  // A spreadsheet's "-" is no cost.
  const isCostKnown = isRead(row.cost) || !/\d/.test(row.cost);
  if (has('name') && has('category') && isRead(row.price) && isCostKnown) return 'ready';
  return has('name') || has('category') || has('price') || has('sku') || has('stock')
    ? 'incomplete'
    : 'empty';
}

export function withPasted(
  rows: BulkProductRow[],
  cells: string[][],
  row: number,
  col: number,
): BulkProductRow[] {
  return layOutCells(rows, cells, { row, col, fields: BULK_FIELDS, newRow: newBulkRow });
}

export function importRowOf({ name, sku, category, price, cost, stock }: BulkProductRow): ProductImportRow {
  return {
    nama: name.trim(),
    kategori: category.trim(),
    sku: sku.trim() || undefined,
    harga: readPrice(price),
    hargaModal: readPrice(cost),
    stok: readDecimal(stock) ?? undefined,
  };
}

/** The rows that an import has left open. It knows them by name: of several with one name the first was saved. */
export function unsavedRows(rows: BulkProductRow[], { summary, left }: ImportOutcome): BulkProductRow[] {
  const names = [...summary.errors, ...left].map(({ nama }) => nama);
  return rows.toReversed().filter(({ name }) => {
    const at = names.indexOf(name.trim());
    return at >= 0 && names.splice(at, 1);
  });
}
