import { downloadFile } from '#ui/downloadFile.ts';
import { buildWorkbook, type CellValue, type WorkbookOptions } from '#ui/xlsx/buildWorkbook.ts';

/** Offers a table as a spreadsheet file. A large one takes a moment: await it to show that it is being made. */
export async function downloadXlsx(
  fileName: string,
  header: CellValue[],
  rows: CellValue[][],
  options?: WorkbookOptions,
): Promise<void> {
  downloadFile(fileName, await buildWorkbook(header, rows, options));
}
