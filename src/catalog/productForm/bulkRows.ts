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

/** A row without anything is ignored, and one that lacks something waits. */
export function stateOf(row: BulkProductRow): 'ready' | 'incomplete' | 'empty' {
  const has = (field: BulkField) => row[field].trim() !== '';
  if (has('name') && has('category') && readPrice(row.price) !== undefined) return 'ready';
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
  const number = (text: string) => (text.trim() ? (readPrice(text) ?? null) : undefined);
  return {
    nama: name.trim(),
    kategori: category.trim(),
    sku: sku.trim() || undefined,
    harga: readPrice(price) ?? 0,
    hargaModal: number(cost),
    stok: stock.trim() ? readDecimal(stock) : undefined,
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
