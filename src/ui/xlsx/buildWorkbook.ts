import { columnLetters } from '#ui/xlsx/cellReference.ts';
import { createPacer, type OnProgress } from '#ui/xlsx/pacer.ts';
import {
  columnsXml,
  contentTypesXml,
  type ListValidation,
  listSheetXml,
  packageRelationshipsXml,
  textCellXml,
  validationsXml,
  WORKSHEET_START,
  workbookRelationshipsXml,
  workbookXml,
} from '#ui/xlsx/workbookParts.ts';
import { appendText, createZipFile, packZip, type ZipFile } from '#ui/xlsx/zipWriter.ts';

export type CellValue = string | number | null | undefined;

export interface WorkbookOptions {
  /** Column widths in characters; 14 where missing. */
  widths?: number[];
  sheetName?: string;
  /** Drop-down lists; one without values is left out. */
  validations?: ListValidation[];
  onProgress?: OnProgress;
}

const MEDIA_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
const CHUNK_LENGTH = 64 * 1024;

/** A workbook file with one visible sheet: the header in its first row, then the rows. */
export async function buildWorkbook(
  header: CellValue[],
  rows: CellValue[][],
  options: WorkbookOptions = {},
): Promise<Blob> {
  const validations = (options.validations ?? []).filter(({ values }) => values.length > 0);
  const withLists = validations.length > 0;

  const sheet = createZipFile('xl/worksheets/sheet1.xml', WORKSHEET_START);
  await appendTable(sheet, [header, ...rows], options);
  appendText(sheet, `${validationsXml(validations)}</worksheet>`);

  const files = [
    createZipFile('[Content_Types].xml', contentTypesXml(withLists)),
    createZipFile('_rels/.rels', packageRelationshipsXml()),
    createZipFile('xl/workbook.xml', workbookXml(options.sheetName ?? 'Sheet1', withLists)),
    createZipFile('xl/_rels/workbook.xml.rels', workbookRelationshipsXml(withLists)),
    sheet,
  ];
  if (withLists) files.push(createZipFile('xl/worksheets/sheet2.xml', listSheetXml(validations)));
  return new Blob(packZip(files), { type: MEDIA_TYPE });
}

async function appendTable(sheet: ZipFile, table: CellValue[][], options: WorkbookOptions): Promise<void> {
  const pace = createPacer(options.onProgress);
  const columnCount = table.reduce((most, row) => Math.max(most, row.length), 1);
  const letters = Array.from({ length: columnCount }, (_, index) => columnLetters(index));

  let xml = `${columnsXml(columnCount, options.widths ?? [])}<sheetData>`;
  for (const [index, row] of table.entries()) {
    xml += rowXml(row, index + 1, letters);
    if (xml.length < CHUNK_LENGTH) continue;
    appendText(sheet, xml);
    xml = '';
    await pace((index + 1) / table.length);
  }
  appendText(sheet, `${xml}</sheetData>`);
  options.onProgress?.(1);
}

function rowXml(row: CellValue[], rowNumber: number, letters: string[]): string {
  let xml = `<row r="${rowNumber}">`;
  for (let column = 0; column < row.length; column++) {
    const value = row[column];
    if (value === undefined || value === null || value === '') continue;
    const reference = letters[column]! + rowNumber;
    xml += Number.isFinite(value)
      ? `<c r="${reference}"><v>${value}</v></c>`
      : textCellXml(reference, String(value));
  }
  return `${xml}</row>`;
}
