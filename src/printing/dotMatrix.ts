import { lineAmount } from '#core/money.ts';
import { toSingleBytes } from '#printing/escposBuilder.ts';
import { escapeHtml, fitLines, noteLines, withoutControlCodes, wrapText } from '#printing/printedText.ts';
import {
  paymentRows,
  printedHeaderLines,
  type ReceiptData,
  type ReceiptItem,
  rcVisible,
  readyDay,
  receiptMoney,
  receiptQty,
  sumRows,
} from '#printing/receiptData.ts';

const COLUMNS = 80;
const NAME_COLUMNS = 34;
const RULE = '-'.repeat(COLUMNS);

const centred = (text: string) =>
  fitLines(text, COLUMNS).map((line) => ' '.repeat(Math.floor((COLUMNS - line.length) / 2)) + line);

const textField = (text: string, width: number) => withoutControlCodes(text).slice(0, width).padEnd(width);

const totalLine = (label: string, value: string) => `${label} : ${value}`.padStart(COLUMNS);

/** Numbers run over their column when they are too long: a cut one would be a wrong one. */
const itemRow = (no: string, name: string, qty: string, price: string, amount: string) =>
  [
    no.padEnd(3),
    textField(name, NAME_COLUMNS),
    qty.padStart(5),
    price.padStart(16),
    amount.padStart(17),
  ].join(' ');

function partyLines(receipt: ReceiptData): string[] {
  const { show, recipientName, recipientPhone, shippingAddress, courierName } = receipt;
  const lines: string[] = [];
  if (receipt.customerName) lines.push(`Plgn : ${receipt.customerName}`);
  if (receipt.customerPhone && rcVisible(show, 'customerPhone'))
    lines.push(`HP   : ${receipt.customerPhone}`);
  if (receipt.customerAddress && rcVisible(show, 'customerAddress'))
    lines.push(`Alamat: ${receipt.customerAddress}`);
  if (recipientName) lines.push(`Penerima: ${recipientName}${recipientPhone ? `  (${recipientPhone})` : ''}`);
  if (shippingAddress) lines.push(`Kirim ke: ${shippingAddress}`);
  if (courierName) lines.push(`Kurir: ${courierName}`);

  const place: string[] = [];
  if (receipt.outletName && rcVisible(show, 'outlet')) place.push(`Outlet: ${receipt.outletName}`);
  if (receipt.cashier && rcVisible(show, 'kasir')) place.push(`Kasir: ${receipt.cashier}`);
  if (receipt.orderType) place.push(`Tipe: ${receipt.orderType}`);
  const ready = readyDay(receipt);
  if (ready) place.push(`Tgl jadi: ${ready}`);
  if (place.length > 0) lines.push(place.join('   '));
  return lines;
}

function itemLines(item: ReceiptItem, index: number): string[] {
  const { name, qty, price, note } = item;
  const [start = '', ...more] = wrapText(name, NAME_COLUMNS);
  return [
    itemRow(
      `${index + 1}`,
      start,
      receiptQty(qty),
      receiptMoney(price),
      receiptMoney(lineAmount(price, qty)),
    ),
    ...more.map((piece) => `    ${piece}`),
    ...noteLines(note, 78).map((line) => `  ${line}`),
  ];
}

/** The sales invoice of an 80-column dot-matrix printer. */
export function buildDotMatrixLines(receipt: ReceiptData): string[] {
  const bill = receipt.kind === 'bill';
  const moment = `${receipt.dateStr}  ${receipt.timeStr}`;
  const invoiceNo = rcVisible(receipt.show, 'noStruk') ? `No   : ${receipt.invoiceNo}` : '';
  const closing = bill
    ? 'Belum lunas - mohon selesaikan pembayaran'
    : (receipt.footer ?? 'Terima kasih sudah berbelanja!');
  return [
    ...(rcVisible(receipt.show, 'logo')
      ? [receipt.storeName.toUpperCase(), ...printedHeaderLines(receipt)].flatMap(centred)
      : []),
    '',
    ...centred(bill ? 'TAGIHAN - BELUM BAYAR' : 'FAKTUR PENJUALAN'),
    ...(receipt.takenBack ? centred(`*** ${receipt.takenBack} ***`) : []),
    RULE,
    textField(invoiceNo, COLUMNS - moment.length) + moment,
    ...partyLines(receipt).flatMap((line) => fitLines(line, COLUMNS)),
    RULE,
    itemRow('No', 'Nama Barang', 'Qty', 'Harga', 'Jumlah'),
    RULE,
    ...receipt.items.flatMap(itemLines),
    RULE,
    ...sumRows(receipt).map((row) => totalLine(...row)),
    totalLine('TOTAL', receiptMoney(receipt.total)),
    ...(bill ? [] : ['', ...paymentRows(receipt).map((row) => totalLine(...row))]),
    RULE,
    '',
    ...centred(closing),
    '',
  ];
}

/** The agent sends UTF-8, of which these printers know the plain letters only: "é" would be two odd signs. */
const plainLetters = (text: string) =>
  toSingleBytes(text.normalize('NFD').replace(/[\u0300-\u036f]/g, '')).replace(/[\u0080-\u00ff]/g, '?');

/** The invoice as the desktop print agent takes it: reset, the lines, then a new page. */
export function buildDotMatrixText(receipt: ReceiptData): string {
  return `\u001b@${plainLetters(buildDotMatrixLines(receipt).join('\n'))}\n\n\n\f`;
}

export function buildDotMatrixFakturHtml(receipt: ReceiptData): string {
  return `<!doctype html>
<html><head><meta charset="utf-8"><title>Faktur ${escapeHtml(receipt.invoiceNo)}</title><style>
@page { margin: 6mm 8mm; }
body { margin: 0; }
pre { margin: 0; white-space: pre; color: #000; font: 12px/1.3 'Courier New', monospace; }
</style></head><body><pre>${escapeHtml(buildDotMatrixLines(receipt).join('\n'))}</pre></body></html>`;
}
