import type { ProductImportRow } from '#catalog/spreadsheet/importRows.ts';
import { readNumber } from '#core/format.ts';

export const BULK_FIELDS = ['name', 'sku', 'category', 'price', 'cost', 'stock'] as const;
export type BulkField = (typeof BULK_FIELDS)[number];

export interface BulkRow extends Record<BulkField, string> {
  key: number;
  photo?: File;
}

let lastKey = 0;

export function newBulkRow(): BulkRow {
  lastKey += 1;
  return { key: lastKey, name: '', sku: '', category: '', price: '', cost: '', stock: '' };
}

export const newBulkRows = (count: number) => Array.from({ length: count }, newBulkRow);

/** A row without anything is ignored, and one that lacks something waits. */
export function stateOf(row: BulkRow): 'ready' | 'incomplete' | 'empty' {
  const has = (field: BulkField) => row[field].trim() !== '';
  if (has('name') && has('category') && readNumber(row.price) !== undefined) return 'ready';
  return has('name') || has('category') || has('price') || has('sku') || has('stock')
    ? 'incomplete'
    : 'empty';
}

/** A block from a spreadsheet, laid out from a cell on; rows that are missing are added. */
export function withPasted(rows: BulkRow[], cells: string[][], row: number, col: number): BulkRow[] {
  const all = [...rows, ...newBulkRows(Math.max(0, row + cells.length - rows.length))];
  return all.map((old, index) => {
    const line = cells[index - row];
    if (!line) return old;
    const changed = BULK_FIELDS.flatMap((field, at) => {
      const text = line[at - col];
      return text === undefined ? [] : [[field, text]];
    });
    return { ...old, ...Object.fromEntries(changed) };
  });
}

export function importRowOf({ name, sku, category, price, cost, stock }: BulkRow): ProductImportRow {
  const number = (text: string) => (text.trim() ? (readNumber(text) ?? null) : undefined);
  return {
    nama: name.trim(),
    kategori: category.trim(),
    sku: sku.trim() || undefined,
    harga: readNumber(price) ?? 0,
    hargaModal: number(cost),
    stok: number(stock),
  };
}
