import { expect, test } from 'vitest';
import { buildA4InvoiceHtml } from '#printing/a4Invoice.ts';
import { buildDotMatrixLines, buildDotMatrixText } from '#printing/dotMatrix.ts';
import { pageStarts } from '#printing/htmlPdf.ts';
import { sampleReceipt } from '#printing/testing/sampleReceipt.ts';
import { buildThermalReceiptHtml } from '#printing/thermalPage.ts';

const linesOf = (html: string) => /<pre>(.*)<\/pre>/s.exec(html)![1]!.split('\n');

test.each([
  [58, 32],
  [80, 48],
] as const)('the %i mm page keeps every line and its whole text on the paper', (paper, columns) => {
  const html = buildThermalReceiptHtml(sampleReceipt, paper);
  const lines = linesOf(html);
  expect(Math.max(...lines.map((line) => line.length))).toBe(columns);
  const words = lines.join(' ').replace(/\s+/g, ' ');
  expect(words).toContain('RT 04/');
  expect(words).toContain('Condongcatur, Depok, Sleman');
  expect(words).toContain('Nasi Goreng Kampung Spesial Telur Dadar Komplit');
  expect(words).toContain('Barang yang sudah dibeli tidak dapat ditukar.');
  expect(html).toMatchSnapshot();
});

test('what people typed is text on every page, never markup', () => {
  const name = '<img src=x onerror=alert(1)>&"\u0007';
  const hostile = { ...sampleReceipt, storeName: name, invoiceNo: name, customerName: name, footer: name };
  const logoUrl = 'x" onerror="alert(1)';
  for (const html of [buildThermalReceiptHtml({ ...hostile, logoUrl }), buildA4InvoiceHtml(hostile)]) {
    expect(html).not.toContain('<img src=x');
    expect(html).not.toContain('" onerror=');
    expect(html).not.toContain('\u0007');
  }
});

test('the dot-matrix invoice', () => {
  expect(buildDotMatrixLines(sampleReceipt).join('\n')).toMatchSnapshot();
});

test('a dot-matrix invoice cuts neither names nor numbers', () => {
  const items = [{ name: `${'x'.repeat(34)} Merah / XL`, qty: 100000, price: 15 }];
  const lines = buildDotMatrixLines({ ...sampleReceipt, items });
  const row = lines.findIndex((line) => line.startsWith('1 '));
  expect(lines.slice(row, row + 2)).toEqual([
    `1   ${'x'.repeat(34)} 100000            Rp 15      Rp 1.500.000`,
    '    Merah / XL',
  ]);
});

test('the dot-matrix job holds no command but the reset and the page end', () => {
  const name = 'Budi\u001b@\u0007\u007f\r\n';
  const text = buildDotMatrixText({
    ...sampleReceipt,
    customerName: name,
    items: [{ name, qty: 1, price: 1 }],
  });
  expect(text.startsWith('\u001b@  ')).toBe(true);
  expect(text.endsWith('\n\n\n\f')).toBe(true);
  expect(text.slice(2, -1)).not.toMatch(/[^\n -~]/);
});

test('a dot-matrix printer gets only letters that it knows, and every word of the footer', () => {
  const footer =
    'Barang yang sudah dibeli tidak dapat ditukar atau dikembalikan, kecuali ada perjanjian tertulis.';
  const text = buildDotMatrixText({ ...sampleReceipt, customerName: 'Ma’ruf — Café ☕', footer });
  expect(text).toContain("Plgn : Ma'ruf - Cafe ?\n");
  expect(text.replace(/\s+/g, ' ')).toContain(footer);
});

test('the A4 invoice shows what makes up the total', () => {
  const text = buildA4InvoiceHtml({ ...sampleReceipt, show: { diskon: false, customerPhone: false } })
    .replace(/<[^>]*>/g, ' ')
    .replace(/\s+/g, ' ');
  expect(text).toContain(
    'Subtotal Rp 65.550 Diskon −Rp 5.000 PPN 11% Rp 6.661 Ongkir Rp 8.000 TOTAL Rp 75.211',
  );
  expect(text).toContain('Kepada Budi Santoso Jl. Kenanga');
  expect(text).not.toContain('BELUM BAYAR');
});

test('an A4 invoice for nobody from nowhere', () => {
  const { storeName, invoiceNo, dateStr, timeStr, subtotal, discount, total } = sampleReceipt;
  const items = [{ name: 'Kopi', qty: 2, price: '15000' as unknown as number }];
  const sparse = {
    kind: 'bill',
    storeName,
    invoiceNo,
    dateStr,
    timeStr,
    subtotal,
    discount,
    total,
    items,
  } as const;
  const html = buildA4InvoiceHtml(sparse);
  expect(html).not.toContain('Kepada');
  expect(html).toContain('<div>-</div>');
  expect(html).toContain('BELUM BAYAR');
  expect(html).toContain('Rp 30.000');
});

test.each([
  ['one page', [10, 50], 90, [0]],
  ['a break between blocks', [10, 50, 95, 120], 180, [0, 95]],
  ['a block longer than a page', [10], 250, [0, 10, 110, 210]],
])('PDF pages: %s', (_, tops, height, starts) => expect(pageStarts(tops, height, 100)).toEqual(starts));
