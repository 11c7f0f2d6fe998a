import { productRowsOf } from '#catalog/spreadsheet/productSheet.ts';
import { parseCsv } from '#core/parseCsv.ts';
import { parseCells } from '#ui/xlsx/parseXlsx.ts';

/** The products of a spreadsheet file, or what is wrong with it. Fails with a sentence when it can't be read. */
export async function readProductFile(file: File) {
  const isWorkbook = /\.xlsx$/i.test(file.name) || file.type.includes('spreadsheetml');
  return productRowsOf(isWorkbook ? await parseCells(file) : parseCsv(await file.text()));
}
