import { productRowsOf } from '#catalog/spreadsheet/productSheet.ts';
import { hasDecimalCommas, parseCsv } from '#core/parseCsv.ts';
import { parseCells } from '#ui/xlsx/parseXlsx.ts';

/** The products of a spreadsheet file, or what is wrong with it. Fails with a sentence when it can't be read. */
export async function readImportFile(file: File) {
  const isWorkbook = /\.xlsx$/i.test(file.name) || file.type.includes('spreadsheetml');
  if (isWorkbook) return productRowsOf(await parseCells(file));
  const text = await textOf(file);
  return productRowsOf(parseCsv(text), hasDecimalCommas(text));
}

async function textOf(file: File): Promise<string> {
  const bytes = await file.arrayBuffer();
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    // Excel's usual CSV is written in the letters of Windows: "Café" would lose its last one.
    return new TextDecoder('windows-1252').decode(bytes);
  }
}
