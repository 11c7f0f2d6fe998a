import { createPacer, type OnProgress } from '#ui/xlsx/pacer.ts';
import { readError } from '#ui/xlsx/readErrors.ts';
import { readRows, readSharedStrings, type SheetCell } from '#ui/xlsx/worksheetReader.ts';
import { xmlBlocks } from '#ui/xlsx/xmlElements.ts';
import { listZipEntries, unpackEntry, type ZipEntry } from '#ui/xlsx/zipReader.ts';

/** Some 200,000 rows of 20 cells; a small file can unpack to a thousand times its size. */
const MAX_UNPACKED_BYTES = 256 * 1024 * 1024;

const SHARED_STRINGS = 'xl/sharedStrings.xml';
const FIRST_SHEET = 'xl/worksheets/sheet1.xml';
const ANY_SHEET = /^xl\/worksheets\/sheet[0-9]+\.xml$/;

/** The first worksheet of a spreadsheet file as rows of texts; see `parseCells`. */
export async function parseXlsx(file: Blob, options?: { onProgress?: OnProgress }): Promise<string[][]> {
  return (await parseCells(file, options)).map((row) => row.map(String));
}

/**
 * The first worksheet of a spreadsheet file, without its blank rows. Numbers stay numbers: 1.125 kg is not
 * 1,125 of something. Fails with a sentence to show when the file can't be read.
 */
export async function parseCells(
  file: Blob,
  options: { onProgress?: OnProgress } = {},
): Promise<SheetCell[][]> {
  const entries = listZipEntries(await readBytes(file));
  const sheetName = entries.has(FIRST_SHEET)
    ? FIRST_SHEET
    : [...entries.keys()].filter((name) => ANY_SHEET.test(name)).sort()[0];
  const sheet = sheetName && entries.get(sheetName);
  if (!sheet) throw readError('noWorksheet');
  const sharedStrings = entries.get(SHARED_STRINGS);

  const unpack = createUnpacker([...entries.values()], options.onProgress);
  // The other parts are only checked: a file that is damaged anywhere is refused as a whole.
  for (const entry of entries.values()) {
    if (entry !== sheet && entry !== sharedStrings) for await (const _ of unpack(entry));
  }
  const strings = sharedStrings ? await readSharedStrings(xmlBlocks(unpack(sharedStrings), 'si')) : [];
  const rows = await readRows(xmlBlocks(unpack(sheet), 'row'), strings);
  options.onProgress?.(1);
  return rows;
}

async function readBytes(file: Blob): Promise<Uint8Array<ArrayBuffer>> {
  if (file.size > MAX_UNPACKED_BYTES) throw readError('tooLarge');
  try {
    return new Uint8Array(await file.arrayBuffer());
  } catch (cause) {
    throw readError('unavailable', cause);
  }
}

/** Unpacks entries within one allowance for the whole file, whatever sizes it states, with pauses for the screen. */
function createUnpacker(entries: ZipEntry[], onProgress?: OnProgress) {
  const pace = createPacer(onProgress);
  const expected = entries.reduce((total, { size }) => total + size, 1);
  if (expected > MAX_UNPACKED_BYTES) throw readError('tooLarge');
  let unpacked = 0;
  return async function* unpack(entry: ZipEntry): AsyncGenerator<Uint8Array> {
    for await (const chunk of unpackEntry(entry)) {
      unpacked += chunk.length;
      if (unpacked > MAX_UNPACKED_BYTES) throw readError('tooLarge');
      yield chunk;
      await pace(unpacked / expected);
    }
  };
}
