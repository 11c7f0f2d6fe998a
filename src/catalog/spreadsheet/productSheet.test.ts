/*
 * Pins down how a spreadsheet becomes product rows, from the bytes of a file to typed values. The
 * cases cover the layers one by one: parseCsv for cells, readImportFile for encodings and decimal
 * commas, productRowsOf for columns, prices and refusals. One case goes the full circle through a
 * written workbook, and another group checks which rows overwrite stock.
 */
import { describe, expect, it } from 'vitest';
import { replacesStock } from '#catalog/spreadsheet/importRows.ts';
import { PRODUCT_COLUMNS, productRowsOf, sheetRow } from '#catalog/spreadsheet/productSheet.ts';
import { readImportFile } from '#catalog/spreadsheet/readImportFile.ts';
import { parseCsv } from '#core/parseCsv.ts';
import { buildWorkbook } from '#ui/xlsx/buildWorkbook.ts';
import { parseCells } from '#ui/xlsx/parseXlsx.ts';

// A stock of 0 counts as a given figure, since the check is for a number and not for a truthy
// value. Without a tipeStok the row counts as an overwrite too; only tambah and kurang are
// relative.
it.each([
  [{ id: 'p1', nama: 'Gula', stok: 0, tipeStok: 'opname' }, true],
  [{ id: 'p1', nama: 'Gula', stok: 5 }, true],
  [{ id: 'p1', nama: 'Gula', stok: 5, tipeStok: 'tambah' }, false],
  [{ id: 'p1', nama: 'Gula', harga: 5 }, false],
  [{ nama: 'Gula', stok: 5 }, false],
])('%j sets the stock of a stored product: %s', (row, does) => {
  expect(replacesStock(row)).toBe(does);
});

describe('product rows of a file', () => {
  // The untidy spelling is deliberate: names are trimmed and put in lower case before they are
  // matched. No column is called lain, so each case reports it as ignored.
  const head = [' NAMA ', 'Harga', 'stok', 'tipe_stok', 'lain'];
  it.each([
    [
      ['Kopi', 'Rp 15.000', '2,5', 'TAMBAH', 'x'],
      { nama: 'Kopi', harga: 15_000, stok: 2.5, tipeStok: 'tambah' },
    ],
    [['Kopi', '15.000,00', 1.125, '', ''], { nama: 'Kopi', harga: 15_000, stok: 1.125 }],
    [['Kopi', 'murah', '-', '', ''], { nama: 'Kopi' }, ['Kopi (harga: murah)']],
    [['Kopi', '15rb', '3', '', ''], { nama: 'Kopi', stok: 3 }, ['Kopi (harga: 15rb)']],
    [['Kopi', 12.5, '', '', ''], { nama: 'Kopi' }, ['Kopi (harga: 12.5)']],
  ])('%j gives %j', (row, product, unread: string[] = []) => {
    // Unreadable cells leave their field out of the product. The price 12.5 is refused because it
    // is a fraction below 1000, while "-" and blank cells are skipped without a report.
    expect(productRowsOf([head, row])).toEqual({
      rows: [product],
      unread,
      ignored: ['lain'],
    });
  });

  it('have the prices that the app’s own table calls otherwise, and lack those of an unknown column', () => {
    const own = [
      ['Nama', 'HARGA JUAL', 'Harga Modal'],
      ['Kopi', 'IDR 5,000', 4000],
    ];
    expect(productRowsOf(own)).toMatchObject({
      rows: [{ nama: 'Kopi', harga: 5000, hargaModal: 4000 }],
    });
    const other = [
      ['Nama', 'Price'],
      ['Kopi', 5000],
    ];
    expect(productRowsOf(other)).toMatchObject({ ignored: ['Price'] });
  });

  // The title row has no cell that reads nama, so the search for the head goes on to the next row,
  // and products start below that.
  it('are found below a title', () => {
    const sheet = [['DAFTAR HARGA'], head, ['Kopi', 5000]];
    expect(productRowsOf(sheet)).toMatchObject({ rows: [{ nama: 'Kopi', harga: 5000 }] });
  });

  it.each([
    [[head], 'kosong'],
    [[['produk'], ['Kopi']], 'tanpaNama'],
    [[head, ['  ', 5000]], 'tanpaBaris'],
    [
      [
        ['nama', 'barcode'],
        ['Kopi', '8,99274E+12'],
      ],
      'barcodeRusak',
    ],
  ])('%j is refused as "%s"', (sheet, problem) => {
    // A refusal is a bare string instead of an object. In the last case the barcode matches the
    // exponent pattern, so the whole file is refused and not just that row.
    expect(productRowsOf(sheet)).toBe(problem);
  });

  it('come back from a written workbook as they were', async () => {
    // The barcode has a leading zero that a number would lose, and the price has a fraction that
    // is accepted because it is above 1000.
    const row = {
      id: 'p1',
      nama: 'Gula',
      barcode: '0899',
      stok: 1.125,
      harga: 15_500.5,
      gambar5: 'https://x/5.jpg',
    };
    const file = await buildWorkbook(
      PRODUCT_COLUMNS.map(({ header }) => header),
      [sheetRow(row)],
    );
    expect(productRowsOf(await parseCells(file))).toMatchObject({ rows: [row], unread: [], ignored: [] });
  });
});

// The lone byte E9 is not valid UTF-8, so the strict decoder throws and windows-1252 takes over.
it.each([
  ['as it came from Excel', Buffer.from('nama\nCaf\xe9\n', 'latin1')],
  ['in UTF-8', Buffer.from('\uFEFFnama\nCafé\n')],
])('keeps the letters of a text file %s', async (_kind, bytes) => {
  expect(await readImportFile(new File([bytes], 'produk.csv'))).toMatchObject({ rows: [{ nama: 'Café' }] });
});

// With semicolons between cells, "1,125" is a stock of 1.125, yet "12,500" is a price of 12500:
// one to three digits, a comma and three more mean thousands in a price. "2666,667" has four
// digits in front, so its comma stays a decimal one.
it.each([
  ['nama;stok;harga\nGula;1,125;12.500', 1.125, 12_500],
  ['nama;stok;harga\nGula;1,125;12,500', 1.125, 12_500],
  ['nama;stok;harga\nGula;1,125;2666,667', 1.125, 2666.667],
  ['nama,stok,harga\nGula,"1,125",12.500', 1125, 12_500],
])('reads the numbers of %j as its program writes them', async (text, stok, harga) => {
  const rows = [{ nama: 'Gula', stok, harga }];
  expect(await readImportFile(new File([text], 'produk.csv'))).toMatchObject({ rows });
});

it.each([
  [
    'sep=;\nnama;harga\n"Kopi; susu";5\n',
    [
      ['nama', 'harga'],
      ['Kopi; susu', '5'],
    ],
  ],
  [
    '\uFEFFnama;a;b\r\nTeh "manis, ""dingin""";1,5;\r\n;;\r\n',
    [
      ['nama', 'a', 'b'],
      ['Teh manis, "dingin"', '1,5', ''],
    ],
  ],
  [
    'a,b;c\n"x\r\ny",2',
    [
      ['a', 'b;c'],
      ['x\r\ny', '2'],
    ],
  ],
  ['Daftar barang\n\nnama;harga\nKopi;1,5', [['Daftar barang'], ['nama', 'harga'], ['Kopi', '1,5']]],
  [
    'a\tb\tc,d\n1\t2\t3',
    [
      ['a', 'b', 'c,d'],
      ['1', '2', '3'],
    ],
  ],
])('reads the cells of %j', (text, rows) => {
  // Cells stay text here, as "1,5" shows; turning them into numbers is left to productRowsOf.
  // Blank lines and lines of separators alone give no row.
  expect(parseCsv(text)).toEqual(rows);
});
