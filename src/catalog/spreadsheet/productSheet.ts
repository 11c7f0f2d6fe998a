import type { ProductImportRow } from '#catalog/spreadsheet/importRows.ts';
import { readNumber } from '#core/format.ts';
import type { CellValue } from '#ui/xlsx/buildWorkbook.ts';

type Field = keyof ProductImportRow;

interface SheetColumn {
  header: string;
  /** What the app's own table calls it. */
  alias?: string;
  /** In characters. */
  width: number;
  field: Field;
  kind?: 'number' | 'price';
}

/** The sheet's columns in their order. */
export const PRODUCT_COLUMNS: SheetColumn[] = [
  { header: 'id', width: 24, field: 'id' },
  { header: 'nama', width: 30, field: 'nama' },
  { header: 'kategori', width: 18, field: 'kategori' },
  { header: 'kategori_online', width: 20, field: 'kategoriOnline' },
  { header: 'subkategori_online', width: 20, field: 'subkategoriOnline' },
  { header: 'sku', width: 16, field: 'sku' },
  { header: 'barcode', width: 16, field: 'barcode' },
  { header: 'berat', width: 8, field: 'berat', kind: 'number' },
  { header: 'stok', width: 8, field: 'stok', kind: 'number' },
  { header: 'stok_min', width: 9, field: 'stokMin', kind: 'number' },
  { header: 'tipe_stok', width: 12, field: 'tipeStok' },
  { header: 'harga', alias: 'harga jual', width: 12, field: 'harga', kind: 'price' },
  { header: 'harga_modal', alias: 'harga modal', width: 14, field: 'hargaModal', kind: 'price' },
  { header: 'poin', width: 8, field: 'poin', kind: 'number' },
  { header: 'video', width: 36, field: 'video' },
  { header: 'deskripsi', width: 40, field: 'deskripsi' },
  ...([1, 2, 3, 4, 5] as const).map((n) => ({
    header: `gambar_${n}`,
    width: 36,
    field: `gambar${n}` as const,
  })),
];

/** A column that files may have beside those that are written. */
const READ_ONLY: SheetColumn = { header: 'gambar', width: 36, field: 'gambar' };

export const STOCK_KINDS = ['opname', 'tambah', 'kurang'];

export function sheetRow(row: Partial<ProductImportRow>): CellValue[] {
  return PRODUCT_COLUMNS.map(({ field }) => row[field]);
}

type SheetProblem = 'kosong' | 'tanpaNama' | 'tanpaBaris' | 'barcodeRusak';

/** What spreadsheet programs make of a long number when they save a CSV file: its last digits are gone. */
const ROUNDED = /^\d([.,]\d+)?E\+\d+$/i;

export interface SheetProducts {
  rows: ProductImportRow[];
  /** Cells that should hold a number and don't, such as "Sabun (harga: murah)". */
  unread: string[];
  /** The names of columns that nobody knows: what stands there isn't imported. */
  ignored: string[];
}

/**
 * The rupiah that a cell means: "12,500" is a price of thousands also where commas begin fractions. Other
 * letters than the currency's may change the amount, as in "15rb", so there is none; nor in "12.5", which some
 * programs make of "12.500".
 */
export function readPrice(cell: string | number, hasDecimalCommas = false): number | undefined {
  const text = String(cell);
  if (/\p{L}/u.test(text.replace(/rp|idr/gi, ''))) return undefined;
  const price = readCell(cell, hasDecimalCommas && !/^\D*\d{1,3},\d{3}\D*$/.test(text));
  return price && price < 1000 && !Number.isInteger(price) ? undefined : price;
}

const readCell = (cell: string | number, hasDecimalCommas: boolean) =>
  typeof cell === 'number' ? cell : readNumber(cell, hasDecimalCommas);

const READERS = { number: readCell, price: readPrice };

const columnName = (cell: string | number) => String(cell).trim().toLowerCase();

/** The products below the row that names the columns; people's own lists have a title above it. */
export function productRowsOf(
  sheet: (string | number)[][],
  hasDecimalCommas = false,
): SheetProducts | SheetProblem {
  if (sheet.length < 2) return 'kosong';
  const head = sheet.findIndex((row) => row.some((cell) => columnName(cell) === 'nama'));
  if (head < 0) return 'tanpaNama';
  const names = sheet[head]!.map(columnName);
  const columns = [...PRODUCT_COLUMNS, READ_ONLY].flatMap((column) => {
    const at = names.findIndex((name) => name === column.header || name === column.alias);
    return at < 0 ? [] : [{ ...column, at }];
  });
  const ignored = sheet[head]!.flatMap((cell, index) =>
    names[index] && !columns.some(({ at }) => at === index) ? String(cell).trim() : [],
  );
  const unread: string[] = [];
  const products = sheet.slice(head + 1).map((row) => {
    const product: Record<string, string | number> = {};
    for (const { field, header, kind, at } of columns) {
      const cell = row[at] ?? '';
      const text = String(cell).trim();
      const value = kind ? READERS[kind](cell, hasDecimalCommas) : text;
      if (value === undefined && product.nama && !/^-?$/.test(text))
        unread.push(`${product.nama} (${header}: ${text})`);
      if (value === undefined || value === '') continue;
      product[field] = field === 'tipeStok' ? text.toLowerCase() : value;
    }
    return product as unknown as ProductImportRow;
  });
  const named = products.filter(({ nama }) => nama);
  if (named.some(({ barcode, sku }) => ROUNDED.test(barcode ?? '') || ROUNDED.test(sku ?? '')))
    return 'barcodeRusak';
  if (named.length === 0) return 'tanpaBaris';
  return { rows: named, unread, ignored };
}
