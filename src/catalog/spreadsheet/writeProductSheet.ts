import { type Category, inTreeOrder } from '#catalog/categories.ts';
import { productRowsApi } from '#catalog/spreadsheet/importRows.ts';
import { PRODUCT_COLUMNS, STOCK_KINDS, sheetRow } from '#catalog/spreadsheet/productSheet.ts';
import { todayLocal } from '#core/dates.ts';
import { downloadXlsx } from '#ui/xlsx/downloadXlsx.ts';

const PRODUCT_SHEET_HEADER = PRODUCT_COLUMNS.map(({ header }) => header);
const PRODUCT_SHEET_WIDTHS = PRODUCT_COLUMNS.map(({ width }) => width);
const columnOf = (name: string) => PRODUCT_SHEET_HEADER.indexOf(name);

/** What the cells of two columns offer. */
const productSheetValidations = (categories: readonly Category[]) => [
  // A new name makes a new category.
  { col: columnOf('kategori'), values: inTreeOrder(categories).map(({ name }) => name), isOpen: true },
  { col: columnOf('tipe_stok'), values: STOCK_KINDS },
];

const options = (sheetName: string, categories: readonly Category[]) => ({
  sheetName,
  widths: PRODUCT_SHEET_WIDTHS,
  validations: productSheetValidations(categories),
});

/** Downloads the products of these categories; gives their number. */
export async function exportProducts(categoryIds: string[], categories: readonly Category[]) {
  const products = await productRowsApi.exportData(categoryIds);
  const name = `produk-${todayLocal()}.xlsx`;
  await downloadXlsx(name, PRODUCT_SHEET_HEADER, products.map(sheetRow), options('Produk', categories));
  return products.length;
}

const EXAMPLES = [
  {
    nama: 'Es Teh Manis',
    kategori: 'Minuman',
    kategoriOnline: 'Minuman',
    subkategoriOnline: 'Teh',
    sku: 'MINUM-001',
    berat: 250,
    stok: 100,
    stokMin: 10,
    tipeStok: 'opname',
    harga: 5000,
    hargaModal: 2000,
    poin: 1,
    deskripsi: 'Teh manis dingin segar',
  },
  {
    nama: 'Kopi Susu Aren',
    kategori: 'Minuman',
    kategoriOnline: 'Kopi',
    subkategoriOnline: 'Kopi Susu',
    sku: 'KOPI-01',
    barcode: '899000111',
    berat: 300,
    stok: 50,
    stokMin: 5,
    tipeStok: 'tambah',
    harga: 18_000,
    hargaModal: 9000,
    poin: 2,
    video: 'https://youtu.be/xxxxxxxxxxx',
    gambar1: 'https://contoh.com/kopi-1.jpg',
    gambar2: 'https://contoh.com/kopi-2.jpg',
  },
];

export function downloadProductTemplate(categories: readonly Category[]): Promise<void> {
  return downloadXlsx(
    'produk-template.xlsx',
    PRODUCT_SHEET_HEADER,
    EXAMPLES.map(sheetRow),
    options('Template', categories),
  );
}
