/*
 * Runs parseXlsx on stored workbooks and on archives built in memory, and checks the rows it
 * returns or the sentence it fails with. Most cases hand a few lines of row XML to readSheet,
 * which wraps them in a worksheet and packs that as the only part. Where the bytes themselves
 * matter, helpers patch the finished archive through a Buffer and wrap it in a Blob again. The
 * last groups feed input that is small but expensive to read, and expect a quick result or a
 * refusal.
 */
import { readFileSync } from 'node:fs';
import { constants, deflateRawSync } from 'node:zlib';
import { describe, expect, test } from 'vitest';
import { parseXlsx } from '#ui/xlsx/parseXlsx.ts';
import { createZipFile, packZip } from '#ui/xlsx/zipWriter.ts';

const SHEET = 'xl/worksheets/sheet1.xml';
/**
 * Written out here instead of taken from readErrors.ts, so a change of wording there fails these
 * tests.
 */
const DAMAGED = 'File rusak dan tidak bisa dibaca. Simpan ulang filenya, lalu coba lagi.';
const BEYOND = 'File rusak: ada sel di luar batas lembar kerja.';

/**
 * Resolved against this module's own URL, so the working directory of the test run does not
 * matter.
 */
const fixture = (name: string) => new Blob([readFileSync(new URL(`fixtures/${name}`, import.meta.url))]);

function archive(parts: Record<string, string>): Blob {
  return new Blob(packZip(Object.entries(parts).map(([name, text]) => createZipFile(name, text))));
}

const worksheet = (rows: string) => `<worksheet><sheetData>${rows}</sheetData></worksheet>`;
const readSheet = (rows: string) => parseXlsx(archive({ [SHEET]: worksheet(rows) }));

/** An archive whose only part is the worksheet, given in its deflated form. */
async function deflatedArchive(data: Uint8Array<ArrayBuffer>): Promise<Blob> {
  // The stated size becomes the packed length, so it says nothing of how far the data unpacks.
  const file = { ...createZipFile(SHEET), chunks: [data], size: data.length };
  const bytes = Buffer.from(await new Blob(packZip([file])).arrayBuffer());
  // Sets the compression method, 10 bytes into the directory header, to 8 for deflate.
  // listZipEntries takes the method from the directory, so the local header can stay as it is.
  bytes.writeUInt16LE(8, bytes.lastIndexOf('PK\x01\x02', undefined, 'latin1') + 10);
  return new Blob([bytes]);
}

test.each(['libreoffice', 'openpyxl', 'xlsxwriter', 'sheetjs'])(
  'reads every cell of a file by %s',
  async (name) => {
    const rows = await parseXlsx(fixture(`${name}.xlsx`));
    // A coloured empty cell in column G makes the sheet wider where the program writes it.
    expect(rows.map((row) => row.slice(0, 5))).toEqual([
      ['Nama', 'Harga', 'Aktif', 'Tanggal', 'Total'],
      ['Kopi & "Susu" <besar>', '15000', '1', '45352', '30000'],
      ['  Teh 😀\nbaris dua', '0.5', '0', '', '#DIV/0!'],
    ]);
    // One distinct length means that all rows were padded alike. The width itself may differ from
    // program to program, which is why only five columns are compared above.
    expect(new Set(rows.map((row) => row.length)).size).toBe(1);
  },
);

describe('rows and cells', () => {
  const cell = (reference: string, text: string) => `<c r="${reference}"><v>${text}</v></c>`;
  // Each case is a title, the row XML and the expected rows. In the one on blank rows, B3 holds
  // only a no-break space and D4 only a style, so both rows drop out. D4 still sets the width to
  // 4, and ' a ' gets three empty texts after it.
  const cases: [string, string, string[][]][] = [
    ['no cells', '<row r="1"/><row r="2"></row>', []],
    [
      'short rows are padded',
      `<row r="1">${cell('A1', 'a')}${cell('C1', 'c')}</row><row r="2">${cell('A2', 'x')}</row>`,
      [
        ['a', '', 'c'],
        ['x', '', ''],
      ],
    ],
    [
      'blank rows are left out, but count for the width',
      `<row r="1">${cell('A1', ' a ')}</row><row r="3">${cell('B3', '\u00a0 ')}</row><row r="4"><c r="D4" s="1"/></row>`,
      [[' a ', '', '', '']],
    ],
    [
      'cells without a reference follow the one before',
      `<row r="1">${cell('C1', 'c')}<c><v>d</v></c><c s="1"/><c><v>f</v></c></row>`,
      [['', '', 'c', 'd', '', 'f']],
    ],
    [
      'rows without a number follow the one before',
      `<row><c><v>a</v></c></row><row r="5">${cell('A5', 'e')}</row><row><c><v>f</v></c></row>`,
      [['a'], ['e'], ['f']],
    ],
    [
      'rows are put in order, and a later one replaces its like',
      `<row r="2">${cell('A2', 'old')}</row><row r="1">${cell('A1', 'a')}</row><row r="2">${cell('A2', 'new')}</row>`,
      [['a'], ['new']],
    ],
    [
      'references of characters are resolved once',
      `<row r="1">${cell('A1', 'A&amp;B &amp;lt; &#65;&#x1F600; &nbsp;&#x110000;')}</row>`,
      [['A&B &lt; A😀 &nbsp;&#x110000;']],
    ],
    [
      'of a formatted inline text the first run',
      '<row r="1"><c r="A1" t="inlineStr"><is><r><t>ab</t></r><r><t>cd</t></r></is></c></row>',
      [['ab']],
    ],
  ];
  test.each(cases)('%s', async (_, rows, expected) => {
    expect(await readSheet(rows)).toEqual(expected);
  });

  test('shared texts: formatted runs joined, empty ones counted, unknown ones empty', async () => {
    // Without a reference, each cell takes the column after the one before.
    const shared = (index: string) => `<c t="s"><v>${index}</v></c>`;
    const file = archive({
      'xl/sharedStrings.xml': '<sst><si><r><t>ab</t></r><r><t>cd</t></r></si><si/><si><t>x</t></si></sst>',
      [SHEET]: worksheet(
        `<row r="1">${shared(' 2 ')}${shared('1')}${shared('0')}${shared('99')}${shared('')}</row>`,
      ),
    });
    // Index ' 2 ' is read as 2, the empty second item keeps its place as 1, and 99 has no text. A
    // blank index must not become 0, or the last cell would read 'abcd'.
    expect(await parseXlsx(file)).toEqual([['x', '', 'abcd', '', '']]);
  });

  test('names with a namespace prefix, over more text than is read at once', async () => {
    // The styled cell in column B has no value, but makes every row two cells wide.
    const row = (number: number) =>
      `<x:row r="${number}"><x:c r="A${number}"><x:v>${number}</x:v></x:c><x:c r="B${number}" s="1"/></x:row>`;
    // These rows come to some 400,000 characters, so xmlBlocks has to cut the sheet several times
    // at 64 K.
    const rows = Array.from({ length: 5000 }, (_, index) => row(index + 1)).join('');
    const sheet = `<?xml version="1.0"?><x:worksheet xmlns:x="m"><x:sheetData>${rows}</x:sheetData></x:worksheet>`;
    expect(await parseXlsx(archive({ [SHEET]: sheet }))).toEqual(
      Array.from({ length: 5000 }, (_, index) => [String(index + 1), '']),
    );
  });

  // Names are compared as text: 'sheet10' comes before 'sheet2' because '1' sorts before '2'.
  test('without a sheet1 the first name in character order is read', async () => {
    const sheet = (text: string) => worksheet(`<row r="1">${cell('A1', text)}</row>`);
    const file = archive({
      'xl/worksheets/sheet2.xml': sheet('two'),
      'xl/worksheets/sheet10.xml': sheet('ten'),
    });
    expect(await parseXlsx(file)).toEqual([['ten']]);
  });
});

describe('formatting far away', () => {
  // Row 1048576 is the last one allowed. It is accepted, but holds no text and is dropped.
  test('a cell in the last row costs nothing', async () => {
    expect(
      await readSheet('<row r="1"><c><v>a</v></c></row><row r="1048576"><c r="A1048576" s="1"/></row>'),
    ).toEqual([['a']]);
  });

  // XFD is column 16,384, and 10,000 rows of that width would be 163,840,000 cells, far above the
  // limit of 5,000,000. padRows then falls back to the longest row with text, which has two cells.
  test('a cell in the last column does not widen thousands of rows', async () => {
    const rows = '<row><c><v>a</v></c><c><v>b</v></c></row>'.repeat(10_000);
    const read = await readSheet(`${rows}<row><c r="XFD10001" s="1"/></row>`);
    expect(read).toHaveLength(10_000);
    expect(read[0]).toEqual(['a', 'b']);
  });
});

describe('files that cannot be read end in a sentence', () => {
  // Its first 50 characters end inside the value, after '500', so the case that breaks off has a
  // row without an end tag.
  const good = worksheet('<row r="1"><c r="A1"><v>5000</v></c></row>');

  // Overwrites bytes in place. Both texts must be equally long, so that the sizes still hold and
  // only the checksum disagrees.
  async function changed(file: Blob, from: string, to: string): Promise<Blob> {
    const bytes = Buffer.from(await file.arrayBuffer());
    bytes.write(to, bytes.indexOf(from, undefined, 'latin1'), 'latin1');
    return new Blob([bytes]);
  }

  // A full flush ends each piece on a whole byte and lets it refer to nothing before it, so 2048
  // copies of one deflated mebibyte join into a valid stream of 2 GiB. The last two bytes are an
  // empty final block. The stated size passes the first check, and the running count in
  // createUnpacker stops at 256 MiB.
  function endlessZeros(): Promise<Blob> {
    const piece = deflateRawSync(new Uint8Array(2 ** 20), { finishFlush: constants.Z_FULL_FLUSH });
    return deflatedArchive(new Uint8Array(Buffer.concat([...Array(2048).fill(piece), Buffer.from([3, 0])])));
  }

  // Has a size like any Blob but fails when its bytes are asked for, which readBytes reports as
  // 'unavailable'.
  const gone = Object.assign(new Blob(['x']), {
    arrayBuffer: () => Promise.reject(new Error('The file could not be read')),
  });

  // Files come from functions, so each is built only when its test runs. In the case with too many
  // cells, each row has a text in column 16,384, and the 306th row brings the count to 5,013,504,
  // over the limit of 5,000,000.
  const cases: [string, () => Blob | Promise<Blob>, string][] = [
    [
      'a text file',
      () => new Blob(['Nama;Harga\nKopi;5000\n'.repeat(9)]),
      'File tidak valid (EOCD tak ditemukan)',
    ],
    ['an empty file', () => new Blob([]), 'File tidak valid (EOCD tak ditemukan)'],
    ['another archive', () => archive({ 'content.xml': '<a/>' }), 'Worksheet tak ditemukan di file'],
    [
      'a file with a password',
      () => fixture('locked.xlsx'),
      'File dikunci kata sandi atau berformat .xls lama. Simpan ulang sebagai .xlsx tanpa kata sandi, lalu coba lagi.',
    ],
    ['a changed price', () => changed(archive({ [SHEET]: good }), '5000', '9000'), DAMAGED],
    ['a damaged compressed part', () => deflatedArchive(new Uint8Array([7, 7, 7])), DAMAGED],
    ['a sheet that breaks off', () => archive({ [SHEET]: good.slice(0, 50) }), DAMAGED],
    [
      'a column beyond XFD',
      () => archive({ [SHEET]: worksheet('<row r="1"><c r="ZZZZZZ1"/></row>') }),
      BEYOND,
    ],
    ['a row beyond the last', () => archive({ [SHEET]: worksheet('<row r="1048577"/>') }), BEYOND],
    [
      'two gigabytes in two megabytes, stated as two megabytes',
      endlessZeros,
      'Isi file terlalu besar untuk dibaca. Bagi menjadi beberapa file, lalu coba lagi.',
    ],
    [
      'more cells than fit',
      () => archive({ [SHEET]: worksheet('<row><c r="XFD1"><v>x</v></c></row>'.repeat(400)) }),
      'Isi file terlalu besar untuk dibaca. Bagi menjadi beberapa file, lalu coba lagi.',
    ],
    [
      'a file that is gone',
      () => gone,
      'File tidak bisa dibuka dari perangkat ini. Pilih filenya sekali lagi.',
    ],
  ];
  test.each(cases)('%s', async (_, file, sentence) => {
    // An Error as the expected value compares the whole message, where a plain string would also
    // accept a part of it.
    await expect(parseXlsx(await file())).rejects.toThrow(new Error(sentence));
  });
});

describe('small files that would take long', () => {
  const row = '<row><c t="s"><v>0</v></c></row>';

  // Trimming a million spaces for each of 50,000 cells would go through 50 billion characters.
  // blankTest remembers the answer for a long text, and the timeout is what proves it.
  test('a long blank text in many cells is read at once', { timeout: 10_000 }, async () => {
    const strings = `<sst><si><t xml:space="preserve">${' '.repeat(1_000_000)}</t></si></sst>`;
    const parts = { 'xl/sharedStrings.xml': strings, [SHEET]: worksheet(row.repeat(50_000)) };
    expect(await parseXlsx(archive(parts))).toEqual([]);
  });

  test('more parts than any workbook has are refused', async () => {
    // With the sheet that makes 10,002 entries, and listZipEntries refuses the stated count before
    // it reads any of them.
    const names = Array.from({ length: 10_001 }, (_, at) => [`${at}`, '']);
    const parts = { [SHEET]: worksheet(''), ...Object.fromEntries(names) };
    await expect(parseXlsx(archive(parts))).rejects.toThrow('terlalu besar');
  });

  test('parts that share their bytes are refused', async () => {
    const file = archive({ [SHEET]: worksheet(row.repeat(100)), a: '', b: '' });
    const bytes = Buffer.from(await file.arrayBuffer());
    // The directory's later entries point at the sheet as well.
    const first = bytes.indexOf('PK\x01\x02', undefined, 'latin1');
    for (const name of ['a', 'b']) {
      // Searches backwards from the end record, so it meets the name in the directory. The fixed
      // part of the header before the name is 46 bytes long.
      const entry = bytes.lastIndexOf(name, bytes.length - 22) - 46;
      // Copies the checksum and both sizes, then the offset of the local header. All three entries
      // now claim the sheet's 3,000 and more bytes, and together they exceed the length of the
      // file.
      bytes.copy(bytes, entry + 16, first + 16, first + 28);
      bytes.copy(bytes, entry + 42, first + 42, first + 46);
    }
    await expect(parseXlsx(new Blob([bytes]))).rejects.toThrow(DAMAGED);
  });
});
